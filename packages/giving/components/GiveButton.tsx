import { useTranslation } from 'react-i18next';

import { ErrorNotice } from '~/kit/KitComponents';

import type { useSubmitGifts } from '../hooks/useSubmitGifts';
import { formatCurrency } from '../money';
import { currencyOf, type DonationTerminal } from '../services/DonationTerminal';
import { AmountButton } from './AmountButton';

interface GiveButtonProps {
  terminal: DonationTerminal;
  /** What the donor is charged, in cents. */
  total: number;
  submission: ReturnType<typeof useSubmitGifts>;
  /** True while the payment methods are loading. */
  isWaiting?: boolean;
  onPress(): void;
}

export function GiveButton({ terminal, total, submission, isWaiting, onPress }: GiveButtonProps) {
  const { t } = useTranslation('giving');
  const { isSubmitting, notice } = submission;
  const amount = formatCurrency(total, currencyOf(terminal), true, true);
  return (
    <>
      {notice && <ErrorNotice message={notice} />}
      <AmountButton
        title={t('buttonTitleGiveAmount', { amount })}
        isLoading={isSubmitting}
        disabled={isSubmitting || isWaiting}
        onPress={onPress}
        testID="give-button"
      />
    </>
  );
}
