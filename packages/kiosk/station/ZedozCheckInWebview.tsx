import { useKeepAwake } from 'expo-keep-awake';

import { useIsInForeground } from '~/kit/hooks/useIsInForeground';
import { originOf } from '~/kit/webPage/originOf';
import { WebPage } from '~/kit/webPage/WebPage';

import { useKioskContext } from '../KioskContext';
import { usePrintStationLabels } from '../labels/usePrintStationLabels';
import { getStationPage, isDirectMode, readLabelMessage } from './stationPage';

/** The check-in of a station is its own web page. This tablet may print the labels of that page. */
export function ZedozCheckInWebview() {
  const kiosk = useKioskContext();
  const printLabels = usePrintStationLabels();
  // the system forgets it while the app is in the background
  useKeepAwake(`station ${useIsInForeground()}`, { suppressDeactivateWarnings: true });
  const url = getStationPage(kiosk);

  function print(message: unknown, sender: string) {
    // links can lead the view to other websites
    if (!isDirectMode(kiosk) || originOf(sender) !== originOf(url)) return;
    const urls = readLabelMessage(message);
    if (urls.length && kiosk.printer) void printLabels(urls.join(','));
  }

  return (
    <WebPage
      url={url}
      onLoadEnd={() => {}}
      onMessage={print}
      // on phones, `WebPage` passes on only JSON
      webViewProps={{ onMessage: ({ nativeEvent: { data, url } }) => print(data, url) }}
    />
  );
}
