/*
 * Lets staff pick the print station that gets this kiosk's labels, and then opens the hub. Taps
 * change a local id, which only the button to complete the setup stores.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useRouter } from '~/kit/navigation/useRouter';

import { KioskButton } from '../../inputs/KioskButton';
import { useKioskContext } from '../../KioskContext';
import { Routes } from '../../navigation/Routes';
import { PrinterSetupPage } from './PrinterSetupPage';
import { PrintStationsList } from './PrintStationsList';

/** The choice of the computer that prints the labels of this kiosk. */
export function AssignPrintStation() {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  const { directPrintStationId, selectedPrintStationId, setSelectedPrintStationId } =
    useKioskContext();
  // Starts with the stored station, so the list opens with it marked. Leaving by the other button
  // stores nothing.
  const [id, setId] = useState(selectedPrintStationId);

  function save() {
    void setSelectedPrintStationId(id);
    push(Routes.kioskManager);
  }

  // The stored id can be the kiosk's own station. The button is disabled for that one, because
  // this page is for choosing another.
  return (
    <PrinterSetupPage title={t('textChooseAPrintStation')}>
      <PrintStationsList
        pickerSelectedPrintStationId={id}
        onSelectPrintStation={({ id }) => setId(id)}
      />
      <KioskButton
        title={t('buttonTitleCompleteSetup')}
        disabled={!id || id === directPrintStationId}
        onPress={save}
      />
      <KioskButton
        secondary
        title={t('buttonTitleDoThisLater')}
        onPress={() => push(Routes.kioskManager)}
      />
    </PrinterSetupPage>
  );
}
