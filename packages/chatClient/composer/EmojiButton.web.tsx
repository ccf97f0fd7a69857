/*
 * Shows the emoji picker of browsers in a popup, and passes the chosen emoji to `onSelect`. The
 * popup opens itself on a click, so this component holds no open state, just a count of choices
 * that serves as the popup's key. `openPicker` is not used here.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitEmojiPicker, KitIcon } from '~/kit/KitComponents';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';

import type { EmojiButtonProps } from './EmojiButton';

/** Opens the emoji in a popup above the button. */
export function EmojiButton({ onSelect }: EmojiButtonProps) {
  const { t } = useTranslation('liveChat');
  // Each choice raises this number, say from 0 to 1. With a new key React discards the open popup
  // and mounts another, which starts closed.
  const [choices, setChoices] = useState(0);
  const window = useWindowDimensions();
  // Shrinks the panel in small windows: a window 700 high leaves it at 400, and one 450 high gives
  // 450 - 80 = 370.
  const size = {
    width: Math.min(350, window.width - 2 * KitSpacing.s),
    height: Math.min(400, window.height - 80), // leaves room for the composer below
  };
  return (
    <KitPopup
      key={choices} // closes the popup after each choice
      triggerType="click"
      position="top right"
      aria-label={t('emojiButtonLabel')}
      contentStyle={[styles.panel, size, KitShadow.l]}
      content={
        <KitEmojiPicker
          onEmojiSelected={emoji => {
            setChoices(choices + 1);
            onSelect(emoji);
          }}
        />
      }>
      <Hoverable>
        {isHovered => (
          <View style={[styles.button, isHovered && styles.hovered]}>
            <KitIcon name="emoji" size={20} color={KitColors.N500} />
          </View>
        )}
      </Hoverable>
    </KitPopup>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 34,
    height: 34,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
  hovered: { backgroundColor: KitColors.N200 },
  panel: { padding: 0, overflow: 'hidden', borderRadius: KitRadius.l },
});
