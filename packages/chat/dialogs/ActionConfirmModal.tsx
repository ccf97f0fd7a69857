/*
 * Fills a confirmation dialog with the texts for leaving or deleting, and passes visibility and
 * title straight through. Cancelling only calls `onClose`, while confirming runs the action first.
 */
import { useTranslation } from 'react-i18next';

import { KitConfirmation } from '~/kit/KitComponents';

interface ActionConfirmModalProps {
  isVisible: boolean;
  onClose(): void;
  confirmAction(): void;
  title: string;
  subtitle?: string;
  actionType: 'leave' | 'delete';
}

/** Asks before a group is left, or before a group or a message is deleted. */
export function ActionConfirmModal({
  onClose,
  confirmAction,
  subtitle,
  actionType,
  ...props
}: ActionConfirmModalProps) {
  const { t } = useTranslation('common');
  return (
    <KitConfirmation
      {...props}
      text={subtitle}
      cancelTitle={t('buttonTitleNoCancel')}
      confirmTitle={t(actionType === 'leave' ? 'buttonTitleYesLeave' : 'buttonTitleYesDelete')}
      onClose={onClose}
      onConfirm={() => {
        // Not awaited: the dialog is told to close right after the action starts, so the caller
        // has to report a failure elsewhere.
        confirmAction();
        onClose();
      }}
    />
  );
}
