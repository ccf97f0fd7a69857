import type { IconName } from '~/kit/icons/KitIconTable';

import type { PaymentInstrument } from './services/PaymentsService';

/** By the type of a payment method. */
const icons: Record<string, IconName | undefined> = {
  '': 'card',
  ACH: 'bank',
  Visa: 'visa-flat',
  MasterCard: 'mastercard-flat',
  'American Express': 'amex-flat',
  Discover: 'discover-flat',
  'Diners Club': 'diners-flat',
  JCB: 'jcb-flat',
  UnionPay: 'unionpay-flat',
};

/** Bank accounts have no expiry. */
function subtitleOf({ exp, _embedded }: PaymentInstrument) {
  const owner = _embedded?.['end-user'];
  const name = [owner?.first_name, owner?.last_name].filter(Boolean).join(' ');
  return [name, exp && `${exp.month}/${exp.year}`].filter(Boolean).join(' • ');
}

/** How a card or bank account is shown in a row. */
export const describeMethod = (method: PaymentInstrument) => ({
  icon: icons[method.type ?? ''],
  title: `•••• ${method.last_four}`,
  subtitle: subtitleOf(method),
});
