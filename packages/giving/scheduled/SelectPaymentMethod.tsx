/*
 * Lets the donor pick a payment method and hands it to the caller on confirmation. The choice is
 * held by `usePaymentMethods` until then, so cancelling leaves the caller's method as it was.
 */
import { useTranslation } from 'react-i18next';

import { DialogButtons, KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { PaymentMethodSelector } from '../components/PaymentMethodSelector';
import { usePaymentMethods } from '../hooks/usePaymentMethods';
import type { PaymentInstrument } from '../services/PaymentsService';

interface SelectPaymentMethodProps {
  selectedId?: string;
  onCancel(): void;
  onSelect(method: PaymentInstrument): void;
}

/** Selects what pays for a scheduled gift from now on. */
export function SelectPaymentMethod({ selectedId, onCancel, onSelect }: SelectPaymentMethodProps) {
  const { t } = useTranslation('giving');
  // Starts from the method the form currently uses. The id is undefined if the gift has none, for
  // example after the donor deleted it.
  const payment = usePaymentMethods({ preselectedId: selectedId });
  // The hint to add a method waits for `isUpToDate`, so it doesn't appear just because the list is
  // still empty while loading.
  const { selected, methods, isUpToDate } = payment;
  return (
    <>
      <KitText black bold role="heading" aria-level={3}>
        {t('selectPayment')}
      </KitText>
      <PaymentMethodSelector payment={payment} />
      {isUpToDate && !methods.length && <KitText>{t('errorAddAPaymentMethod')}</KitText>}
      <DialogButtons
        color={KitColors.N900}
        confirmTitle={t('buttonTitleSelect')}
        disabled={!selected}
        onCancel={onCancel}
        onConfirm={() => selected && onSelect(selected)}
      />
    </>
  );
}
