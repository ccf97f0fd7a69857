import { useTranslation } from 'react-i18next';

import { KitButton } from '~/kit/KitComponents';

import { formatCurrency } from '../money';
import { currencyOf, type DonationTerminal } from '../services/DonationTerminal';

interface GiveButtonProps {
  terminal: DonationTerminal;
  /** What the donor is charged, in cents. */
  total: number;
  isSubmitting: boolean;
  /** True while it is not clear yet what would be charged. */
  isWaiting?: boolean;
  onPress(): void;
}

export function GiveButton({ terminal, total, isSubmitting, isWaiting, onPress }: GiveButtonProps) {
  const { t } = useTranslation('giving');
  const amount = formatCurrency(total, currencyOf(terminal), true, true);
  return (
    <KitButton
      title={t('buttonTitleGiveAmount', { amount })}
      isLoading={isSubmitting}
      disabled={isSubmitting || isWaiting}
      onPress={onPress}
      testID="give-button"
    />
  );
}
