import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { MessagePressable } from '~/chatClient/messages/MessagePressable';
import { hostPlatform } from '~/kit/host';
import { KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitShadow, KitSpacing } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';

import { useChatContext } from '../ChatContext';

interface MessageWrapperProps {
  disabled?: boolean;
  children: ReactNode;
}

/**
 * Opens the menu of a message by a long press anywhere on it. Websites also show a button for it while
 * the mouse is over the message.
 */
export function MessageWrapper({ disabled, children }: MessageWrapperProps) {
  const { t } = useTranslation('common');
  const { handleSelectingMessage } = useChatContext();
  const openMenu = disabled ? undefined : handleSelectingMessage;
  const message = <MessagePressable onLongPress={openMenu}>{children}</MessagePressable>;
  if (hostPlatform !== 'web' || !openMenu) return message;
  return (
    <Hoverable>
      {isHovered => (
        <View style={isHovered && styles.hovered}>
          {message}
          {isHovered && (
            <View style={styles.menu}>
              <KitTouchableIcon
                name="action-h"
                buttonSize={32}
                aria-label={t('more')}
                onPress={openMenu}
                style={[styles.button, KitShadow.s]}
              />
            </View>
          )}
        </View>
      )}
    </Hoverable>
  );
}

const styles = StyleSheet.create({
  hovered: { backgroundColor: KitColors.N50 },
  menu: { position: 'absolute', top: KitSpacing.xs, right: KitSpacing.m },
  button: { backgroundColor: KitColors.N0 },
});
