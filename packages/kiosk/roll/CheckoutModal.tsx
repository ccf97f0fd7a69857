import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { Attendee } from '../attendance/attendees';
import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import type { RollDialogProps } from './CheckedInChildModal';
import { PeopleChoice } from './PeopleChoice';

interface CheckoutModalProps extends RollDialogProps {
  /** Who of the household is at the event. */
  present: Attendee[];
  isCheckingOut: boolean;
  checkOut(people: Attendee[]): void;
}

/** Lets volunteers check several people of a household out together. */
export function CheckoutModal({
  checkIn,
  present,
  isCheckingOut,
  checkOut,
  ...dialog
}: CheckoutModalProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const [ids, setIds] = useState([checkIn.id]);
  const chosen = present.filter(({ id }) => ids.includes(id));
  return (
    <KioskModal
      {...dialog}
      width={600}
      title={t('buttonTitleCheckOut')}
      subtitle={t('titleCheckoutLabelsForTheFollowingPeople')}
      enableScroll
      onModalHide={() => {
        // whoever was ticked by mistake must not leave with the child the next time
        setIds([checkIn.id]);
        dialog.onModalHide();
      }}
      footer={
        <DialogFooter
          cancelTitle={t('common:buttonTitleNoCancel')}
          title={t('buttonTitleYesCheckout')}
          isReady={chosen.length > 0}
          isSaving={isCheckingOut}
          onCancel={dialog.onClose}
          onSave={() => checkOut(chosen)}
        />
      }>
      <PeopleChoice people={present} ids={ids} onChange={setIds} />
    </KioskModal>
  );
}
