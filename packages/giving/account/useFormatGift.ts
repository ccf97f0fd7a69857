import { useTranslation } from 'react-i18next';

import { formatCurrency } from '../money';
import type { Money } from '../services/donationRecords';

/** Gifts in kind, such as a piano, can have no value. */
export function useFormatGift() {
  const { t } = useTranslation('giving');
  return (amount?: Money) =>
    amount?.value ? formatCurrency(amount.value, amount.currency, true, true) : t('noValuation');
}
