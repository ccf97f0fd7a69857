/*
 * Lets staff pick a kiosk type from the loaded list and continue. A tap only sets a local choice;
 * the button assigns it to the tablet and then opens the page that the choice calls for. That page
 * depends on the printer in the context, the label setting of the chosen kiosk and the known print
 * stations.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { LoadStatus } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitSpacing } from '~/kit/tokens';

import type { AssignedKiosk } from '../../device/kioskSettings';
import { KioskButton } from '../../inputs/KioskButton';
import { useKioskContext } from '../../KioskContext';
import { Routes } from '../../navigation/Routes';
import { SetupPage } from '../SetupPage';
import { usePrintStations } from '../usePrintStations';
import { CheckInStationsList } from './CheckInStationsList';
import { isPrintOptionEnabled } from './isPrintOptionEnabled';
import { useAssignKiosk } from './useAssignKiosk';
import { useKioskTypes } from './useKioskTypes';

/** The choice of what this tablet shows. Then it needs a printer, or goes to the hub. */
export function AssignKiosk() {
  const { t } = useTranslation('check-in');
  const { printer, selectedKiosk } = useKioskContext();
  const { push } = useRouter();
  const assign = useAssignKiosk();
  const types = useKioskTypes();
  const { printStations } = usePrintStations();
  const { running, run } = useOneAtATime<'saving'>();
  // Empty until staff tap an option. The list marks the current kiosk meanwhile, but the button
  // stays disabled.
  const [choice, setChoice] = useState<AssignedKiosk>();

  // Takes the kiosk as an argument because selectedKiosk in this render is still the former one.
  // Without a printer, a station that prints goes to the choice of printing option if there are 2
  // print stations, and to connectPrinter if there are none.
  function getNextPage(kiosk: AssignedKiosk) {
    if (printer || !isPrintOptionEnabled(kiosk)) return Routes.kioskManager;
    // Configuration kiosks skip the printing option, however many print stations there are.
    if (kiosk.kiosk_config || !printStations.length) return Routes.connectPrinter;
    return Routes.assignPrintingOption;
  }

  const save = (kiosk: AssignedKiosk) =>
    run('saving', async () => {
      // The assignment is awaited so that the next page opens with the new kiosk in place.
      await assign(kiosk);
      push(getNextPage(kiosk));
    });

  return (
    <SetupPage title={t('textChooseYourKioskType')}>
      <LoadStatus load={types} />
      {types.data && (
        <View style={styles.column}>
          <CheckInStationsList
            {...types.data}
            selected={choice ?? selectedKiosk}
            onSelectKiosk={setChoice}
          />
          <KioskButton
            title={t('buttonTitleContinue')}
            disabled={!choice}
            isLoading={Boolean(running)}
            onPress={() => choice && save(choice)}
          />
        </View>
      )}
    </SetupPage>
  );
}

const styles = StyleSheet.create({
  column: { width: 420, maxWidth: '100%', gap: KitSpacing.xl },
});
