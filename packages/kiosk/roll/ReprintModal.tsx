/*
 * Lets staff choose which labels of one check-in to print again: that of the child, that of the
 * parents, or both. The choice is held in two pieces of state, and the footer is ready when at
 * least one label is chosen. Saving runs reprint, which checks the printer, calls print and goes
 * by the number of labels that it returns.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { logError } from '~/kit/crashReporter';
import { KitIcon } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { type CheckInEvent, EventsService } from '~/service/EventsService';

import { toAttendees } from '../attendance/attendees';
import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { useKioskContext } from '../KioskContext';
import { printCheckInLabels } from '../labels/printCheckInLabels';
import type { SnapshotProfiles } from '../people/useSnapshotProfiles';
import { useKioskLoad } from '../useKioskLoad';
import type { RollDialogProps } from './CheckedInChildModal';
import { CheckRow, PeopleChoice } from './PeopleChoice';

interface ReprintModalProps extends RollDialogProps {
  event: CheckInEvent;
  profiles: SnapshotProfiles;
}

/** Prints the labels of a child again: its own, and that with which it is picked up. */
export function ReprintModal({ checkIn, event, profiles, ...dialog }: ReprintModalProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const { selectedKiosk, printer, labelSizeId, labelTemplates } = useKioskContext();
  const { showSnackbar } = useSnackbarContext();
  const hasCodes = Boolean(selectedKiosk?.kiosk_config?.print_label_code);
  // Only one check-in is offered, so what counts about this list is whether it is empty: the
  // footer and print both go by its length.
  const [ids, setIds] = useState([checkIn.id]);
  const [isParentChosen, setParentChosen] = useState(true);
  // The choice starts as true even on a kiosk that prints no codes, where its row isn't shown.
  // Joining it with hasCodes keeps that hidden choice from making the footer ready or asking for a
  // label.
  const hasParentLabel = hasCodes && isParentChosen;
  const { data: sessions = [] } = useKioskLoad(['event-sessions', event.id], async (read, id) => {
    const response = await EventsService.GetSessions({ ...read, filters: [['event.id', id]] });
    return bodyOf(response)?._embedded?.sessions;
  });

  /** Returns how many labels there are. */
  function print() {
    // May be missing, in which case an empty list is passed instead of a list with a gap.
    const profile = profiles.getProfile(checkIn);
    // The assertions on the printer and the label size hold because reprint returns early without
    // them, so print must be called only from there. With just the parent label chosen, ids is
    // empty and both security flags are true; with both labels, only the first flag is.
    return printCheckInLabels({
      checkIns: [checkIn],
      event,
      labelSizeId: labelSizeId!,
      labelTemplates,
      printer: printer!,
      profiles: profile ? [profile] : [],
      securityCodesEnabled: hasCodes,
      sessions,
      printSecurityLabel: hasParentLabel,
      printSecurityLabelOnly: !ids.length,
    });
  }

  function reprint() {
    if (!printer || !labelSizeId) return showSnackbar(t('textErrorUnableToPrintMissingPrinter'));
    try {
      const count = print();
      // No labels counts as a failure, shown with code 1, while a thrown error is logged and shown
      // with code 2. The dialog stays open after either, since only success closes it.
      if (!count) return showSnackbar(t('textErrorUnableToPrint', { code: '1' }));
      showSnackbar(t('textLabelsPrinting', { count }));
      dialog.onClose();
    } catch (error) {
      logError(error);
      showSnackbar(t('textErrorUnableToPrint', { code: '2' }));
    }
  }

  return (
    <KioskModal
      {...dialog}
      width={600}
      title={t('titleReprintLabels')}
      subtitle={t('titleReprintLabelsForTheFollowingPeople')}
      enableScroll
      onModalHide={() => {
        setIds([]);
        setParentChosen(true);
        dialog.onModalHide();
      }}
      footer={
        <DialogFooter
          cancelTitle={t('common:buttonTitleNoCancel')}
          title={t('buttonTitleYesReprint')}
          isReady={ids.length > 0 || hasParentLabel}
          onCancel={dialog.onClose}
          onSave={reprint}
        />
      }>
      <PeopleChoice people={toAttendees([checkIn])} ids={ids} onChange={setIds} />
      {hasCodes && (
        <CheckRow
          title={t('textParentLabel')}
          image={<KitIcon name="shield-check" size={20} />}
          checkIns={[checkIn]}
          isChosen={isParentChosen}
          onToggle={() => setParentChosen(!isParentChosen)}
        />
      )}
    </KioskModal>
  );
}
