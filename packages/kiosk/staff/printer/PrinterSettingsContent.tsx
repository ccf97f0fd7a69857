/*
 * Shows the settings of the tablet's printer and carries out what staff change. The printer field
 * is there at all times, while paper, test print and disconnecting need a printer in the kiosk
 * context. A new paper size is set on the kiosk first and goes to the service only if the selected
 * print station is the tablet's own. A test print takes one of two routes, depending on whether
 * the kiosk has a configuration.
 */
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitInfoBanner, KitSelect, KitText } from '~/kit/KitComponents';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitSpacing } from '~/kit/tokens';
import { getPrintStationTemplates, updateZedozPrintStation } from '~/service/ZedozProxyService';

import type { LabelSizeId } from '../../device/kioskSettings';
import { useKioskContext } from '../../KioskContext';
import { printCheckInLabels } from '../../labels/printCheckInLabels';
import { getZedozLabelPrintOptions } from '../../labels/stationLabels';
import { PrintQueue } from '../../printing/PrintQueue';
import { useKioskWrite } from '../../useKioskWrite';
import { HubRow } from '../hub/HubRow';
import { captionStyle, PrinterField } from './PrinterField';
import { printStationTestLabels, testLabelSampleData } from './testLabels';

interface PaperSize {
  label: string;
  value: LabelSizeId;
}

const tape: PaperSize = { label: 'Brother DK-2205 62mm tape', value: 'DK-2205' };
const smallLabels: PaperSize = { label: 'Brother DK-11201 90x29mm', value: 'DK-1201' };
/**
 * Keyed by `kiosk_type`. `satisfies` checks the entries but keeps the two keys known to the
 * compiler, so a lookup by another key is a type error.
 */
const paperSizes = {
  'kiosk-config': [tape, { label: 'Brother DK-1202 100x62mm', value: 'DK-1202' }],
  checkin_station: [tape, smallLabels, { label: 'Brother DK-11202 100x62mm', value: 'DK-1202' }],
} satisfies Record<string, PaperSize[]>;

interface PrinterSettingsContentProps {
  onDisconnect?(): void;
  style?: StyleProp<ViewStyle>;
}

/** The printer of this tablet, its paper, and a test print. */
export function PrinterSettingsContent({ onDisconnect, style }: PrinterSettingsContentProps) {
  const { t } = useTranslation('check-in');
  const { printer, printerStatus, setPrinter } = useKioskContext();
  const printTestLabel = useTestLabel();

  async function disconnect() {
    // Without an argument this clears the printer, and the sections that need one disappear.
    // `onDisconnect` runs after that and not at all if clearing fails.
    await setPrinter();
    onDisconnect?.();
  }

  return (
    <View style={[styles.settings, style]}>
      <PrinterField />
      {printer && (
        <>
          {printerStatus === 'offline' && (
            <KitInfoBanner icon="info" subtitle={t('textPrinterOfflineInstructions')} />
          )}
          <PaperSizeField />
          <View>
            <KitText style={captionStyle}>{t('titleOptions')}</KitText>
            <HubRow
              action=""
              icon="printer"
              title={t('buttonTitlePrintATestLabel')}
              onPress={() => printTestLabel(printer.url)}
            />
            <HubRow action="" icon="unlink" title={t('textDisconnect')} onPress={disconnect} />
          </View>
        </>
      )}
    </View>
  );
}

function PaperSizeField() {
  const { t } = useTranslation('check-in');
  const kiosk = useKioskContext();
  const { labelSizeId, directPrintStationId, selectedPrintStationId: id } = kiosk;
  const { write } = useKioskWrite<'changing'>();
  // Without a selected kiosk, the sizes of a station are offered.
  const offered = paperSizes[kiosk.selectedKiosk?.kiosk_type ?? 'checkin_station'];
  // a tablet that was a station may still have other paper
  const isOffered = offered.some(({ value }) => value === labelSizeId);

  async function change(size: LabelSizeId) {
    // Comes before the request, so the tablet has its new size even if the service can't be
    // reached.
    await kiosk.setLabelSizeId(size);
    // another computer has paper of its own
    if (!id || id !== directPrintStationId) return;
    // The station's templates are made for one paper size, so the service needs a new set after
    // each change.
    await write('changing', {
      send: token =>
        updateZedozPrintStation({ token, id, data: { data: getPrintStationTemplates(size) } }),
      explain: () => t('textErrorUpdatingPrintStation'),
    });
  }

  return (
    <KitSelect
      large
      label={t('titlePaperSize')}
      labelStyle={captionStyle}
      items={isOffered ? offered : [...offered, smallLabels]}
      value={labelSizeId}
      onValueChange={({ value }) => change(value as LabelSizeId)}
    />
  );
}

/** Prints the label of a child who doesn't exist, as this kind of kiosk prints all labels. */
function useTestLabel() {
  const { t } = useTranslation('check-in');
  // The fallback makes sure that there is a size to look up a test label with, also before staff
  // have chosen one.
  const { labelSizeId = 'DK-1202', selectedKiosk, printer } = useKioskContext();
  const { showSnackbar } = useSnackbarContext();

  return (printerURL: string) => {
    try {
      if (selectedKiosk?.kiosk_config && printer) {
        // The sample data leaves out the paper size and the printer, so both come from the kiosk.
        const kiosk = { labelSizeId, printer, printSecurityLabel: false };
        printCheckInLabels({ ...testLabelSampleData, ...kiosk });
      } else {
        // A station's labels are finished HTML, so its test label is picked by paper size and goes
        // straight into the queue, with the options for that size.
        const label = printStationTestLabels[labelSizeId];
        PrintQueue.addJob({ printerURL, ...getZedozLabelPrintOptions(labelSizeId, label) });
      }
      // Tells that the job was handed over; nothing here waits for the label to come out.
      showSnackbar(t('textLabelPrinting'));
    } catch {
      showSnackbar(t('textErrorOccurred'));
    }
  };
}

const styles = StyleSheet.create({ settings: { gap: KitSpacing.l } });
