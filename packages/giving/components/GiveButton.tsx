/*
 * Shows the button that sends the gift, with the amount in its title, below the notice of the
 * current submission. It sends nothing itself: `onPress` belongs to the parent, and `submission`
 * only tells how the attempt is going.
 */
import { useTranslation } from 'react-i18next';

import type { useSubmitGifts } from '../hooks/useSubmitGifts';
import { formatCurrency } from '../money';
import { currencyOf, type DonationTerminal } from '../services/DonationTerminal';
import { AmountButton } from './AmountButton';
import { SendingNotice } from './SendingNotice';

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
  // `isSubmitting` disables the button and shows it as loading, while `isWaiting` only disables
  // it.
  const { isSubmitting, isChecking, notice } = submission;
  const amount = formatCurrency(total, currencyOf(terminal), true, true);
  return (
    <>
      <SendingNotice problem={notice} isChecking={isChecking} />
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
