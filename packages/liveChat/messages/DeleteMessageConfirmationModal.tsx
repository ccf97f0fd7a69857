/*
 * Asks whether the selected message should be deleted, and shows its text. The parent does the
 * deletion and decides when the dialog is visible.
 */
import { useTranslation } from 'react-i18next';

import type { ChatMessage } from '~/chatClient/ChatClient';
import { KitConfirmation } from '~/kit/KitComponents';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';

interface DeleteMessageConfirmationModalProps {
  isVisible: boolean;
  onClose(): void;
  onConfirmDeleteMessage(): void;
  /**
   * Disables the confirm button, so that a deletion that is under way can't be confirmed again.
   */
  isDeleting: boolean;
  /**
   * Can be null, even while the component is mounted. The dialog then gets no text.
   */
  selectedMessage: ChatMessage | null;
}

export function DeleteMessageConfirmationModal({
  isVisible,
  onClose,
  onConfirmDeleteMessage,
  isDeleting,
  selectedMessage,
}: DeleteMessageConfirmationModalProps) {
  const { t } = useTranslation('liveChat');
  const { sizeClassV2 } = useSizeClass();
  return (
    <KitConfirmation
      isVisible={isVisible}
      onClose={onClose}
      isSmall={sizeClassV2 < SizeClassV2.L}
      title={t('deleteMessageConfirmationTitle')}
      text={selectedMessage?.message}
      cancelTitle={t('deleteMessageConfirmationCancelButton')}
      confirmTitle={t('deleteMessageConfirmationDeleteButton')}
      isConfirmDisabled={isDeleting}
      onConfirm={onConfirmDeleteMessage}
    />
  );
}
