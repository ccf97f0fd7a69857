import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitErrorView, KitLoader, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

import type { usePaymentMethods } from '../hooks/usePaymentMethods';
import type { PaymentInstrument } from '../services/PaymentsService';
import { PaymentMethodRow } from './PaymentMethodRow';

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

function subtitleOf({ exp, _embedded }: PaymentInstrument) {
  const owner = _embedded?.['end-user'];
  const name = [owner?.first_name, owner?.last_name].filter(Boolean).join(' ');
  return [name, exp && `${exp.month}/${exp.year}`].filter(Boolean).join(' • ');
}

/** Selects one of the donor's saved cards and bank accounts. */
export function PaymentMethodSelector({
  payment,
}: {
  payment: ReturnType<typeof usePaymentMethods>;
}) {
  const { t } = useTranslation('giving');
  const { load, methods, selected, select, isUpToDate, unverified } = payment;
  if (load.isLoading) return <KitLoader />;
  if (!isUpToDate)
    return (
      <KitErrorView errorCode={load.failure?.status || GATEWAY_TIMEOUT} onRetry={load.reload} />
    );
  return (
    <>
      {unverified && (
        <KitText role="status" fontSize={14}>
          {t('textBankMustBeVerified', { lastFour: unverified.last_four })}
        </KitText>
      )}
      {methods.length > 0 && (
        <ArrowKeyGroup role="radiogroup" aria-label={t('payment')} style={styles.list}>
          {methods.map(method => (
            <PaymentMethodRow
              key={method.id}
              icon={icons[method.type ?? '']}
              title={`•••• ${method.last_four}`}
              subtitle={subtitleOf(method)}
              isSelected={method === selected}
              onPress={() => select(method.id)}
              testID="payment-method"
            />
          ))}
        </ArrowKeyGroup>
      )}
    </>
  );
}

const styles = StyleSheet.create({ list: { gap: KitSpacing.m } });
