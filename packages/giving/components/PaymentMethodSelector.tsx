/*
 * Shows what usePaymentMethods reports: a loader, an error with a retry, or the saved methods as a
 * group of radio rows. The selection lives in that hook, so a press calls select with the method's
 * id and the new selection comes back through the payment prop.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { KitErrorView, KitLoader, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

import type { usePaymentMethods } from '../hooks/usePaymentMethods';
import { describeMethod } from '../paymentMethod';
import { PaymentMethodRow } from './PaymentMethodRow';

/** Selects one of the donor's saved cards and bank accounts. */
export function PaymentMethodSelector({
  payment,
}: {
  payment: ReturnType<typeof usePaymentMethods>;
}) {
  const { t } = useTranslation('giving');
  const { load, methods, selected, select, isUpToDate, unverified } = payment;
  if (load.isLoading) return <KitLoader />;
  // Methods that aren't up to date are not offered at all. A failure without a status, or with
  // status 0, is shown as a gateway timeout.
  if (!isUpToDate)
    return (
      <KitErrorView errorCode={load.failure?.status || GATEWAY_TIMEOUT} onRetry={load.reload} />
    );
  // A row is checked by identity, so selected must be the very object from methods; a copy with
  // the same id would leave it unchecked.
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
              {...describeMethod(method)}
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
