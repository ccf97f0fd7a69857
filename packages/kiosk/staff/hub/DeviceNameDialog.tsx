/*
 * Edits the tablet's name in a dialog and saves it to the service before the kiosk's own state
 * takes it over. A tablet that is a print station is renamed in two requests, one after the other.
 * Only when the last of them answers 200 does the name change here and the dialog close.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { UpdateKioskDevice } from '~/service/CheckInService';
import type { ServiceResponse } from '~/service/ServiceResponse';
import { updateZedozPrintStation } from '~/service/ZedozProxyService';

import { DialogFooter } from '../../dialogs/DialogFooter';
import { KioskModal } from '../../dialogs/KioskModal';
import { KioskInput } from '../../inputs/KioskInput';
import { useKioskContext } from '../../KioskContext';
import { useKioskWrite } from '../../useKioskWrite';

interface DeviceNameDialogProps {
  isVisible: boolean;
  onClose(): void;
}

/** Names this tablet, also as a print station if it is one. */
export function DeviceNameDialog({ isVisible, onClose }: DeviceNameDialogProps) {
  const { t } = useTranslation('check-in');
  const { deviceName = '', kioskDeviceId, directPrintStationId, setDeviceName } = useKioskContext();
  const { running, write } = useKioskWrite<'saving'>();
  // Undefined means that nobody has typed yet, and the current name is shown. An emptied field is
  // an empty text, which ?? keeps, so the old name doesn't jump back in while somebody clears it.
  const [typed, setTyped] = useState<string>();
  const name = typed ?? deviceName;
  const isReady = Boolean(name) && name !== deviceName;

  function close() {
    onClose();
    // The dialog stays mounted while hidden, so a cancelled text would otherwise be there again
    // the next time it opens.
    setTyped(undefined);
  }

  async function rename(token: string, id: string): Promise<ServiceResponse> {
    const device = await UpdateKioskDevice({ token, id, data: { name } });
    // The print station is renamed only after the device was. If the device request fails, its
    // answer is returned, and the two names don't drift apart.
    if (device.status !== 200 || !directPrintStationId) return device;
    return updateZedozPrintStation({ token, id: directPrintStationId, data: { title: name } });
  }

  // The keyboard's submit key gets here without the button, so an empty or unchanged name has to
  // be stopped here too.
  const save = () =>
    isReady &&
    kioskDeviceId &&
    write('saving', {
      send: token => rename(token, kioskDeviceId),
      isDone: ({ status }) => status === 200,
      explain: () => t('textErrorUpdatingDeviceName'),
      onDone() {
        void setDeviceName(name);
        close();
      },
    });

  return (
    <KioskModal
      smallContent
      title={t('titleDeviceName')}
      isVisible={isVisible}
      onClose={close}
      footer={
        <DialogFooter
          isReady={isReady}
          isSaving={Boolean(running)}
          onCancel={close}
          onSave={save}
        />
      }>
      <KioskInput
        autoFocus
        aria-label={t('titleDeviceName')}
        value={name}
        onChangeText={setTyped}
        onSubmitEditing={save}
      />
    </KioskModal>
  );
}
