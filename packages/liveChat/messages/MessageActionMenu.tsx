import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitModalV2, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface MessageActionMenuProps {
  isVisible: boolean;
  onClose(): void;
  onDeleteMessage(): void;
}

/** What an operator can do with a message. */
export function MessageActionMenu({ isVisible, onClose, onDeleteMessage }: MessageActionMenuProps) {
  const { t } = useTranslation('liveChat');
  return (
    <KitModalV2 isVisible={isVisible} onClose={onClose} anchorBottom coverScreen noScrollView>
      <MessageActionItem
        iconName="delete"
        iconSize={22}
        label={t('deleteMessageActionName')}
        onPress={onDeleteMessage}
      />
    </KitModalV2>
  );
}

interface MessageActionItemProps {
  iconName: IconName;
  iconSize: number;
  label: string;
  onPress(): void;
}

const MessageActionItem = ({ iconName, iconSize, label, onPress }: MessageActionItemProps) => (
  <KitTouchable role="button" aria-label={label} noRadius onPress={onPress}>
    <View style={styles.item}>
      <KitIcon name={iconName} size={iconSize} color={KitColors.brand} />
      <KitText fontSize={Platform.OS === 'web' ? 16 : 18} color={KitColors.N1000}>
        {label}
      </KitText>
    </View>
  </KitTouchable>
);

const styles = StyleSheet.create({
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 48,
    paddingHorizontal: KitSpacing.s,
  },
});
