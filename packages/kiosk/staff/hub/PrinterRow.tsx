/*
 * Shows one hub row that names the printer in use, offers to connect one, or waits for a name, and
 * opens the printer dialog on a tap. What useLabelPrinter reports decides the icon, the title and
 * the badge. A small hook decides from device storage whether a hint bubble appears above the row.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';
import { CalloutBubble } from '~/kit/overlays/AnchoredCallout';
import { getStoredItem, setStoredItem } from '~/kit/storage';

import { ManagerPrinterModal } from '../printer/ManagerPrinterModal';
import { PrinterStatusBadge } from '../printer/PrinterStatusBadge';
import { useLabelPrinter } from '../printer/useLabelPrinter';
import { HubRow } from './HubRow';

/** The printer of this kiosk. On a new tablet, a hint points to it once. */
export function PrinterRow() {
  const { t } = useTranslation('check-in');
  const { title, isOwn, printStationsLoad } = useLabelPrinter();
  // The labels go to another station whose title isn't there yet. The row then has a neutral
  // title, and a loader while the stations load, instead of the offer to connect a printer.
  const isUnknown = !isOwn && !title;
  const [isOpen, setOpen] = useState(false);
  // Zero until the first layout, and the hint waits for a width because it is anchored to the
  // row's right edge. For a row 76 high, the bubble's bottom sits at 76 + 12 = 88.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [hasHint, setHint] = useHint(isOwn && !title);
  return (
    <View onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)} style={styles.row}>
      <HubRow
        icon={title || isUnknown ? 'printer' : 'square-plus'}
        action={title ? 'edit' : undefined}
        title={title || t(isUnknown ? 'textPrinter' : 'textConnectAPrinter')}
        rightElement={
          printStationsLoad?.status === 'loading' && isUnknown ? (
            <KitLoader small />
          ) : (
            <PrinterStatusBadge />
          )
        }
        onPress={() => setOpen(true)}
      />
      {hasHint && width > 0 && (
        <CalloutBubble
          animate
          calloutWidth={300}
          calloutAbsolutePosition={{ right: 0, bottom: height + 12 }}
          anchorAbsolutePosition={{ right: 0, bottom: -24 }}
          anchorX={width}
          anchorY={1}
          body={t('textPrinterTooltip')}
          dismiss={() => setHint(false)}
        />
      )}
      <ManagerPrinterModal isVisible={isOpen} onClose={() => setOpen(false)} />
    </View>
  );
}

function useHint(isNeeded: boolean) {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (!isNeeded) return;
    // If the need ends before storage answers, the cleanup clears this flag. The hint is then
    // neither shown nor marked as seen, so it can still appear later.
    let isCurrent = true;
    void getStoredItem('showPrinterCallout').then(value => {
      if (value || !isCurrent) return;
      setShown(true);
      void setStoredItem('showPrinterCallout', 'true');
    });
    return () => void (isCurrent = false);
  }, [isNeeded]);
  // Checking the need again hides the hint as soon as a printer has a title, even if nobody
  // dismissed it.
  return [isShown && isNeeded, setShown] as const;
}

const styles = StyleSheet.create({ row: { zIndex: 1 } });
