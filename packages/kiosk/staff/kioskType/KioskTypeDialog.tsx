/*
 * Offers the kiosk types in a dialog and assigns the one that staff save. The caller owns the load
 * and the visibility; the dialog holds only the pending choice. Saving closes the dialog first,
 * then clears the printer if the kind changes, and then assigns the kiosk.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { LoadStatus } from '~/kit/KitComponents';

import type { AssignedKiosk } from '../../device/kioskSettings';
import { DialogFooter } from '../../dialogs/DialogFooter';
import { KioskModal } from '../../dialogs/KioskModal';
import { useKioskContext } from '../../KioskContext';
import { CheckInStationsList } from './CheckInStationsList';
import { useAssignKiosk } from './useAssignKiosk';
import type { useKioskTypes } from './useKioskTypes';

interface KioskTypeDialogProps {
  types: ReturnType<typeof useKioskTypes>;
  isVisible: boolean;
  onClose(): void;
}

/** Gives this tablet another kiosk. */
export function KioskTypeDialog({ types, isVisible, onClose }: KioskTypeDialogProps) {
  const { t } = useTranslation('check-in');
  const { selectedKiosk, setPrinter } = useKioskContext();
  const assign = useAssignKiosk();
  const [choice, setChoice] = useState<AssignedKiosk>();

  async function save() {
    if (!choice) return;
    onClose();
    // the two kinds reach their printers in different ways
    if (choice.kiosk_type !== selectedKiosk?.kiosk_type) await setPrinter();
    // Comes after the printer is cleared, so the new kind doesn't start with the old kind's
    // printer. A change from one configuration to another keeps the printer.
    await assign(choice);
    // The next opening then marks the kiosk in use again.
    setChoice(undefined);
  }

  return (
    <KioskModal
      enableScroll
      title={t('titleKioskType')}
      isVisible={isVisible}
      onClose={onClose}
      footer={<DialogFooter isReady={Boolean(choice)} onCancel={onClose} onSave={save} />}>
      <LoadStatus load={types} />
      {types.data && (
        <CheckInStationsList
          {...types.data}
          selected={choice ?? selectedKiosk}
          onSelectKiosk={setChoice}
        />
      )}
    </KioskModal>
  );
}
