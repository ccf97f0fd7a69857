/*
 * Asks whether a participant should be removed, and shows their row without a menu button. The
 * parent does the removal and controls the visibility.
 */
import { useTranslation } from 'react-i18next';

import { KitConfirmation } from '~/kit/KitComponents';

import type { LiveChatParticipant } from './LiveChatParticipant';
import { ParticipantRow } from './ParticipantRow';

interface RemoveParticipantConfirmationModalProps {
  isSmall: boolean;
  isVisible: boolean;
  onClose(): void;
  /** Called after the closing animation. */
  onHidden?(): void;
  onConfirmRemoveParticipant(participant: LiveChatParticipant): void;
  /**
   * While it is undefined there is no row, and confirming does nothing.
   */
  participant?: LiveChatParticipant;
}

/**
 * The remaining props, such as `isVisible` and `onClose`, go to the dialog unchanged. The props
 * set after them would win over any of the same name.
 */
export function RemoveParticipantConfirmationModal({
  onConfirmRemoveParticipant,
  participant,
  ...modal
}: RemoveParticipantConfirmationModalProps) {
  const { t } = useTranslation('liveChat');
  const title = t('removeParticipantConfirmationTitle');
  return (
    <KitConfirmation
      {...modal}
      title={title}
      aria-label={participant && `${title}: ${participant.nickname}`}
      text={t('removeParticipantConfirmationDescription')}
      cancelTitle="No, cancel"
      confirmTitle="Yes, remove"
      onConfirm={() => participant && onConfirmRemoveParticipant(participant)}>
      {participant && <ParticipantRow participant={participant} isLastChild />}
    </KitConfirmation>
  );
}
