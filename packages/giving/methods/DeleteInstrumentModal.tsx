import { useTranslation } from 'react-i18next';

import { DialogButtons, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';

import { isGone, useWrite } from '../hooks/useWrite';
import { buildWebRoutes } from '../Routes';
import type { PaymentInstrument } from '../services/PaymentsService';
import { deletePaymentMethod } from './deletePaymentMethod';
import { SavedMethodRow } from './SavedMethods';

interface DeleteInstrumentModalProps {
  instrument: PaymentInstrument;
  onCancel(): void;
}

/** Asks whether to delete a card or bank account, and deletes it. */
export function DeleteInstrumentModal({ instrument, onCancel }: DeleteInstrumentModalProps) {
  const { t } = useTranslation('giving');
  const { app, url } = useShellContext();
  const router = useRouter();
  const { isWriting, write } = useWrite();

  const deleteInstrument = () =>
    write({
      send: token => deletePaymentMethod({ id: instrument.id, appKey: app.appKey, token }),
      isDone: isGone,
      message: t('paymentMethodDeleted'),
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
        isLoading={isWriting}
        onCancel={onCancel}
        onConfirm={() => void deleteInstrument()}
      />
    </>
  );
}
