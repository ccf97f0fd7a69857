import { useTranslation } from 'react-i18next';

import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';

import { useKioskContext } from '../KioskContext';
import { printZedozLabel } from './stationLabels';

/**
 * Returns a function that prints labels of the church-management system at the printer of this tablet,
 * and tells people how it goes. It takes the addresses of the labels, separated by commas.
 */
export function usePrintStationLabels() {
  const { t } = useTranslation('check-in');
  const { showSnackbar } = useSnackbarContext();
  const { labelSizeId, printer, checkRefreshToken } = useKioskContext();

  return async (urls: string) => {
    if (!urls || !labelSizeId || !printer) return showSnackbar(t('textErrorOccurred'));
    showSnackbar(t('textLabelPrinting'));
    try {
      const token = await checkRefreshToken();
      await printZedozLabel({ urls, labelSizeId, printer, token });
    } catch {
      showSnackbar(t('textErrorOccurred'));
    }
  };
}
