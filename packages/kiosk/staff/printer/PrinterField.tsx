/*
 * Lets staff choose the printer in one of two ways, depending on a feature flag. With the flag on,
 * opening the select starts a search and lists what it finds; with it off, a press opens the
 * system's picker. Both ways end in `setPrinter` of the kiosk context and read the current printer
 * back from there, so neither field keeps the choice itself.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { FEATURE_FLAGS } from '~/kit/featureFlags/toggles';
import { FieldCaption } from '~/kit/fields/FieldCaption';
import type { SelectItem } from '~/kit/fields/selectItems';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitSelect, KitSelectTrigger } from '~/kit/KitComponents';
import { searchForBrotherPrinters } from '~/kit/NativeHelpers';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import type { BrotherPrinter } from '~/kit/PlatformBridge';
import { KitColors } from '~/kit/tokens';

import { useKioskContext } from '../../KioskContext';
import { systemPrinting } from '../../printing/systemPrinting';
import { PrinterStatusBadge } from './PrinterStatusBadge';

/** The captions of the printer's settings. */
export const captionStyle = { fontSize: 16, fontWeight: 'bold', color: KitColors.N900 } as const;

/** The choice of the kiosk's printer: of one that the shell finds, or in the system's own dialog. */
export const PrinterField = () =>
  useFeatureFlag(FEATURE_FLAGS.CHECK_IN_KIOSK_BROTHER_SDK).isEnabled ? (
    <LabelPrinterField />
  ) : (
    <SystemPrinterField />
  );

/**
 * The value later becomes the printer's `url`, so it is the IP address or, if that is empty, the
 * serial number. Model 'M1' with type 'bluetooth' and location 'Lobby' gives the label `Brother M1
 * (Bluetooth): "Lobby"`; each other type reads as Wi-Fi.
 */
function toItem({ ipaddress, serialNumber, model, type, location }: BrotherPrinter): SelectItem {
  const connection = type === 'bluetooth' ? 'Bluetooth' : 'Wi-Fi';
  const place = location ? `: "${location}"` : '';
  return { value: ipaddress || serialNumber, label: `Brother ${model} (${connection})${place}` };
}

function LabelPrinterField() {
  const { t } = useTranslation('check-in');
  const { printer, setPrinter } = useKioskContext();
  const [found, setFound] = useState<SelectItem[]>([]);

  async function search() {
    // Results of an earlier search go first, so a printer that is gone doesn't linger. A failed
    // search ends like one that found nothing.
    setFound([]);
    const printers = await searchForBrotherPrinters().catch(() => []);
    // A printer with neither address nor serial number is dropped, because an empty value would
    // clear the printer when chosen.
    setFound(printers.map(toItem).filter(({ value }) => value));
  }

  // The current printer stays in the list even if the search misses it, so the select can still
  // show its name. If the search finds it too, the filter on `items` drops the second entry.
  const current = printer ? [{ label: printer.name, value: printer.url }] : [];
  return (
    <KitSelect
      large
      label={t('titlePrinter')}
      labelStyle={captionStyle}
      placeholder={t('textSelectAPrinter')}
      items={[...current, ...found.filter(({ value }) => value !== printer?.url)]}
      value={printer?.url}
      rightElement={<PrinterStatusBadge />}
      onOpen={search}
      onValueChange={({ label, value }) =>
        setPrinter(value ? { name: label, url: String(value) } : undefined)
      }
    />
  );
}

function SystemPrinterField() {
  const { t } = useTranslation('check-in');
  const { printer, setPrinter } = useKioskContext();
  const { showSnackbar } = useSnackbarContext();
  const { running, run } = useOneAtATime<'picking'>();

  const pick = () =>
    run('picking', async () => {
      try {
        const picked = await systemPrinting.pick();
        // A pick that returns nothing keeps the current printer. `setPrinter` is awaited inside
        // the `try`, so its failure shows the same message as one of the picker.
        if (picked) await setPrinter(picked);
      } catch {
        showSnackbar(t('textErrorPickingPrinter'));
      }
    });

  // The spoken label joins the caption and the printer's name, as in "Printer, Desk printer";
  // without a printer just the caption is left.
  return (
    <View>
      <FieldCaption label={t('titlePrinter')} labelStyle={captionStyle} />
      <KitSelectTrigger
        large
        aria-label={[t('titlePrinter'), printer?.name].filter(Boolean).join(', ')}
        value={printer?.name}
        placeholder={t('textSelectAPrinter')}
        active={Boolean(running)}
        rightElement={<PrinterStatusBadge />}
        onPress={pick}
      />
    </View>
  );
}
