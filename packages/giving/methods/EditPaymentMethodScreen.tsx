/*
 * Loads one saved method by the id in the route, and passes it down to the parts that can change
 * it: the card form, the bank verification and the deletion dialog. They don't hand a changed
 * method back. The load's key starts with the same `accountLoads` that the card form and the
 * deletion name as out of date, and a newly loaded method comes down again as a prop.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { KitButton, KitDialog, LoadStatus } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';

import { AccountPage } from '../account/AccountPage';
import { accountLoads } from '../accountLoads';
import { useDonorToken } from '../hooks/useDonorToken';
import { type PaymentInstrument, PaymentsService } from '../services/PaymentsService';
import { CardForm } from './CardForm';
import { DeleteInstrumentModal } from './DeleteInstrumentModal';
import { SavedMethodRow } from './SavedMethods';
import { VerifyBankCodeDescriptor } from './VerifyBankCodeDescriptor';
import { VerifyBankMicroDeposits } from './VerifyBankMicroDeposits';

/** The page of one saved card or bank account. */
export function EditPaymentMethodScreen() {
  const { t } = useTranslation('giving');
  const getToken = useDonorToken();
  const { id } = useRouter<{ id: string }>().params;
  // Without an id the key is falsy, and not a list with a gap in it. The token is requested inside
  // the loader, so a later load doesn't reuse one from an earlier rendering.
  const load = useLoad(
    id && [accountLoads, 'method', id],
    async ({ signal }, _, methodId) =>
      jsonOf(
        await PaymentsService.GetInstrument({
          id: methodId,
          token: await getToken(),
          includes: ['end-user'],
          signal,
        }),
      ),
    { keepsLast: false },
  );
  return (
    <AccountPage title={t('editPaymentMethod')} heading={t('editPaymentMethod')}>
      <LoadStatus load={load} />
      {load.data && <MethodDetails key={load.data.id} method={load.data} />}
    </AccountPage>
  );
}

/**
 * The parent uses the method's id as key. Another method therefore mounts this anew, and neither
 * an open deletion dialog nor half-typed card data carries over to it. Bank accounts get no card
 * form, as they have no expiry.
 */
function MethodDetails({ method }: { method: PaymentInstrument }) {
  const { t } = useTranslation('giving');
  const [isDeleting, setDeleting] = useState(false);
  return (
    <>
      <View>
        <SavedMethodRow method={method} />
      </View>
      {method.type !== 'ACH' && <CardForm card={method} />}
      <Verification method={method} />
      <KitButton red title={t('deletePaymentMethod')} onPress={() => setDeleting(true)} />
      <KitDialog
        title={t('deletePaymentMethod')}
        isVisible={isDeleting}
        onClose={() => setDeleting(false)}>
        <DeleteInstrumentModal instrument={method} onCancel={() => setDeleting(false)} />
      </KitDialog>
    </>
  );
}

/** Opens by itself while a bank account waits for its verification. */
function Verification({ method }: { method: PaymentInstrument }) {
  const { t } = useTranslation('giving');
  const { verification } = method;
  // Starts as false, so a pending verification opens the dialog at the first rendering. Closing it
  // only hides it, and the button brings it back.
  const [isDismissed, setDismissed] = useState(false);
  /** Stays for the closing animation, when the verification is done. */
  const [type] = useState(verification?.type);
  // The type is fixed when this mounts. A method that had no verification then shows nothing here
  // until it is mounted again.
  if (!type) return null;
  // Only "amounts" asks for two sums; every other type asks for the code. The capital letter is
  // needed, or JSX would take the variable for a built-in element.
  const Form = type === 'amounts' ? VerifyBankMicroDeposits : VerifyBankCodeDescriptor;
  // When the method comes back without `verification`, the button disappears and the dialog
  // closes, while the form inside is still rendered from the remembered type.
  return (
    <>
      {verification && (
        <KitButton secondary title={t('verifyBankAccount')} onPress={() => setDismissed(false)} />
      )}
      <KitDialog
        title={t('verifyBankAccount')}
        isVisible={Boolean(verification) && !isDismissed}
        onClose={() => setDismissed(true)}>
        <Form instrument={method} onConfirm={() => setDismissed(true)} />
      </KitDialog>
    </>
  );
}
