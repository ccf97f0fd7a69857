/*
 * Shows a bottom sheet with a delete action, and leaves both the deletion and the closing to the
 * parent.
 */
import { useTranslation } from 'react-i18next';

import { ActionSheetItem, KitModalV2 } from '~/kit/KitComponents';

interface MessageActionMenuProps {
  isVisible: boolean;
  onClose(): void;
  /**
   * Gets no message, so the parent has to remember for which one it opened the menu.
   */
  onDeleteMessage(): void;
}

/** What an operator can do with a message. */
export function MessageActionMenu({ isVisible, onClose, onDeleteMessage }: MessageActionMenuProps) {
  const { t } = useTranslation('liveChat');
  return (
    <KitModalV2 isVisible={isVisible} onClose={onClose} anchorBottom coverScreen noScrollView>
      <ActionSheetItem
        icon="delete"
        label={t('deleteMessageActionName')}
        onPress={onDeleteMessage}
      />
    </KitModalV2>
  );
}
