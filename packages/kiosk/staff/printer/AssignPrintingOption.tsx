/*
 * Asks whether the labels come from a printer of this tablet or through an existing print station,
 * and opens the setup page for the answer. A fixed table links each option to its texts, its icon
 * and its next page. The loaded stations decide which options are offered, and nothing is stored
 * here.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitSelectableOption } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitSpacing } from '~/kit/tokens';

import { KioskButton } from '../../inputs/KioskButton';
import { Routes } from '../../navigation/Routes';
import { PrinterSetupPage } from './PrinterSetupPage';
import { PrintingOption } from './PrintingOption';
import { PrintingOptionListItem, useOtherPrintStations } from './PrintStationsList';

/**
 * The titles and subtitles are translation keys, looked up while rendering. The const assertion
 * keeps them literal, so that their types stay exact for t.
 */
const options = [
  {
    option: PrintingOption.WIFI,
    icon: 'printer',
    title: 'textPrintingOptionWiFiTitle',
    subtitle: 'textPrintingOptionWiFiSubtitle',
    next: Routes.connectPrinter,
  },
  {
    option: PrintingOption.EXISTING,
    icon: 'laptop',
    title: 'textPrintingOptionExistingTitle',
    subtitle: 'textPrintingOptionExistingSubtitle',
    next: Routes.assignPrintStation,
  },
] as const;

/** The choice between a printer of this tablet and that of another computer. */
export function AssignPrintingOption() {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  const { otherPrintStations, printStationsLoad } = useOtherPrintStations();
  // WIFI is offered whatever the stations are, so the preselected option is on the list once it
  // appears.
  const [chosen, setChosen] = useState(PrintingOption.WIFI);
  // With no other print station only the WIFI option is left; with one or more, both are shown.
  const offered = options.filter(
    ({ option }) => option === PrintingOption.WIFI || otherPrintStations.length > 0,
  );
  // The options wait for the stations, so the second one doesn't pop in late. The button works
  // meanwhile and leads to connectPrinter. It searches the whole table, not the offered part, so
  // the lookup finds an entry for either option.
  return (
    <PrinterSetupPage title={t('textChooseAPrintingOption')}>
      {printStationsLoad?.status !== 'loading' && (
        <View role="radiogroup" aria-label={t('textChooseAPrintingOption')} style={styles.options}>
          {offered.map(({ option, icon, title, subtitle }) => (
            <KitSelectableOption
              key={option}
              id={option}
              option={option}
              isSelected={option === chosen}
              onSelect={setChosen}>
              <PrintingOptionListItem
                icon={icon}
                title={t(title)}
                subtitle={t(subtitle)}
                isSelected={option === chosen}
              />
            </KitSelectableOption>
          ))}
        </View>
      )}
      <KioskButton
        title={t('buttonTitleContinue')}
        onPress={() => push(options.find(({ option }) => option === chosen)!.next)}
      />
    </PrinterSetupPage>
  );
}

const styles = StyleSheet.create({ options: { gap: KitSpacing.m } });
