/*
 * Connects the dialogs for one child, of which one at a time is visible. The parent holds the
 * state: it names the dialog on screen and the one to follow. A button on the card clears the
 * first and sets the second, and when the card has gone, its hide event makes the second the
 * visible one. The text dialog leads back to the card in the same way.
 */
import type { Dispatch, SetStateAction } from 'react';

import type { CheckInEvent } from '~/service/EventsService';

import type { Attendee } from '../attendance/attendees';
import { useKioskContext } from '../KioskContext';
import type { SnapshotProfiles } from '../people/useSnapshotProfiles';
import { CheckedInChildModal } from './CheckedInChildModal';
import { CheckoutModal } from './CheckoutModal';
import { isInSeveralRooms } from './findPresent';
import { ReprintModal } from './ReprintModal';
import { SendTextMessageModal } from './SendTextMessageModal';
import { useCheckOut } from './useCheckOut';
import { useFamilyCheckIns } from './useFamilyCheckIns';

type Dialog = 'card' | 'check-out' | 'text' | 'reprint';

/** The child whose dialogs are in use. */
export interface OpenChild {
  /**
   * Its id tells whether a late change still belongs to the child who is open.
   */
  checkIn: Attendee;
  dialog?: Dialog;
  /** Opens when the last dialog has closed. */
  next?: Dialog;
}

/**
 * The state lives in the parent, so that a change can compare this child with the one who is open
 * by then.
 */
interface ChildDialogsProps {
  open: OpenChild;
  setOpen: Dispatch<SetStateAction<OpenChild | undefined>>;
  profiles: SnapshotProfiles;
  /** Known once the session has loaded. */
  event?: CheckInEvent;
  /** False once somebody has checked the child out. */
  isPresent: boolean;
}

/** What volunteers can do for one child. For another child, render it with another key. */
export function ChildDialogs({ open, setOpen, profiles, event, isPresent }: ChildDialogsProps) {
  const { checkIn, dialog, next } = open;
  const family = useFamilyCheckIns(checkIn);
  const { selectedKiosk, printer } = useKioskContext();
  // Reprinting needs a kiosk set to print labels, a chosen printer and the loaded event. If one is
  // missing, the card gets no handler and hides its button.
  const canPrint = selectedKiosk?.kiosk_config?.print_labels && printer && event;

  /** Another child may be open by now, which stays open. */
  const change = (to: Omit<OpenChild, 'checkIn'>) =>
    setOpen(current => (current?.checkIn.id === checkIn.id ? { checkIn, ...to } : current));
  // Drops the following dialog too, so nothing opens after the hiding.
  const close = () => change({});
  const askForPeople = () => change({ next: 'check-out' });
  const { isCheckingOut, checkOut } = useCheckOut(close);

  const dialogOf = (name: Dialog) => ({
    checkIn,
    isVisible: dialog === name,
    onClose: close,
    // Without a following dialog the state stays as it is. With one, such as "reprint", that
    // becomes the dialog, and the new state has no next.
    onModalHide: () => next && change({ dialog: next }),
  });
  // Until the family has loaded, or if that fails, the child alone counts as present.
  const present = family.data ?? [checkIn];
  // Even a single person needs the choice if they are in several rooms. Otherwise the card checks
  // the child out directly.
  const needsChoice = present.length > 1 || present.some(isInSeveralRooms);

  return (
    <>
      <CheckedInChildModal
        {...dialogOf('card')}
        profiles={profiles}
        canCheckOut={isPresent}
        isCheckingOut={isCheckingOut}
        onCheckOut={() => (needsChoice ? askForPeople() : void checkOut([checkIn], askForPeople))}
        onSendText={() => change({ next: 'text' })}
        onReprint={canPrint ? () => change({ next: 'reprint' }) : undefined}
      />
      <CheckoutModal
        {...dialogOf('check-out')}
        present={present}
        isCheckingOut={isCheckingOut}
        checkOut={checkOut}
      />
      {event && <ReprintModal {...dialogOf('reprint')} event={event} profiles={profiles} />}
      <SendTextMessageModal {...dialogOf('text')} onClose={() => change({ next: 'card' })} />
    </>
  );
}
