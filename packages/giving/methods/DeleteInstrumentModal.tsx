/*
 * Shows the payment method once more and waits for a yes or no. A yes sends the deletion through
 * the shared write hook, whose `running` state drives the button's loading display, and success
 * leads to the account's main giving page. A no only calls back, so the parent must close the
 * dialog.
 */
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { DialogButtons, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { isGone } from '~/service/ServiceResponse';

import { accountLoads } from '../accountLoads';
import { explainFailure } from '../explainFailure';
import { buildWebRoutes } from '../Routes';
import type { PaymentInstrument } from '../services/PaymentsService';
import { deletePaymentMethod } from './deletePaymentMethod';
import { SavedMethodRow } from './SavedMethods';

/**
 * `onCancel` is called for the "no" button only. A successful deletion doesn't call it, but leaves
 * the page.
 */
interface DeleteInstrumentModalProps {
  instrument: PaymentInstrument;
  onCancel(): void;
}

/** Asks whether to delete a card or bank account, and deletes it. */
export function DeleteInstrumentModal({ instrument, onCancel }: DeleteInstrumentModalProps) {
  const { t } = useTranslation('giving');
  const { app, url } = useShellContext();
  const router = useRouter();
  const { running, write } = useWrite<'deleting'>();

  const deleteInstrument = () =>
    write('deleting', {
      // The app's key goes along with the id and the token, so this can't be called with the id
      // alone.
      send: token => deletePaymentMethod({ id: instrument.id, appKey: app.appKey, token }),
      isDone: isGone,
      explain: response => explainFailure(response, t),
      invalidates: [accountLoads],
      message: t('paymentMethodDeleted'),
      // The page under the dialog describes the deleted method, so staying there would leave the
      // donor with a record that no longer exists.
      onDone: () => router.push(buildWebRoutes(url.customPath).accountGiving),
    });

  return (
    <>
      <KitText>{t('areYouSureYouWantToDeleteThisPaymentMethod')}</KitText>
      <SavedMethodRow method={instrument} />
      <DialogButtons
        red
        cancelTitle={t('buttonTitleNoCancel')}
        confirmTitle={t('buttonTitleYesDelete')}
        isLoading={Boolean(running)}
        onCancel={onCancel}
        onConfirm={() => void deleteInstrument()}
      />
    </>
  );
}
