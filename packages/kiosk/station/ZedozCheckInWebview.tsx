import { useKeepAwake } from 'expo-keep-awake';
import { useTranslation } from 'react-i18next';

import { useIsInForeground } from '~/kit/hooks/useIsInForeground';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { originOf } from '~/kit/webPage/originOf';
import { WebPage } from '~/kit/webPage/WebPage';

import { useKioskContext } from '../KioskContext';
import { printZedozLabel } from '../labels/stationLabels';
import { getStationPage, isDirectMode, readLabelMessage } from './stationPage';

/** The check-in of a station is its own web page. This tablet may print the labels of that page. */
export function ZedozCheckInWebview() {
  const { t } = useTranslation('check-in');
  const kiosk = useKioskContext();
  const { showSnackbar } = useSnackbarContext();
  // the system forgets it while the app is in the background
  useKeepAwake(`station ${useIsInForeground()}`, { suppressDeactivateWarnings: true });
  const url = getStationPage(kiosk);

  async function print(message: unknown, sender: string) {
    const { labelSizeId, printer } = kiosk;
    // links can lead the view to other websites
    if (!isDirectMode(kiosk) || originOf(sender) !== originOf(url)) return;
    const urls = readLabelMessage(message);
    if (!urls.length || !labelSizeId || !printer) return;
    showSnackbar(t('textLabelPrinting'));
    try {
      const token = await kiosk.checkRefreshToken();
      await printZedozLabel({ urls: urls.join(','), labelSizeId, printer, token });
    } catch {
      showSnackbar(t('textErrorOccurred'));
    }
  }

  return (
    <WebPage
      url={url}
      onLoadEnd={() => {}}
      onMessage={print}
      // on phones, `WebPage` passes on only JSON
      webViewProps={{ onMessage: ({ nativeEvent: { data, url } }) => void print(data, url) }}
    />
  );
}
