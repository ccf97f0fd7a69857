import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';

import { KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

export interface EmojiButtonProps {
  /** Opens the sheet with the emoji. */
  openPicker(): void;
  /** Called with an emoji from the popup, which only browsers have. */
  onSelect(emoji: { emoji: string }): void;
}

export function EmojiButton({ openPicker }: EmojiButtonProps) {
  const { t } = useTranslation('liveChat');
  return (
    <KitTouchableIcon
      name="emoji"
      size={20}
      buttonSize={34}
      color={KitColors.N500}
      underlayColor={KitColors.N200}
      aria-label={t('emojiButtonLabel')}
      onPress={() => {
        Keyboard.dismiss();
        openPicker();
      }}
    />
  );
}
