import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { dateFormatter } from '~/kit/dates';

import { accountLoads } from '../accountLoads';
import { explainFailure } from '../explainFailure';
import { type PaymentInstrument, PaymentsService } from '../services/PaymentsService';

export interface VerificationProps {
  instrument: PaymentInstrument;
  /** Called once the bank account is verified. */
  onConfirm(): void;
}

type Answer = { descriptor_code: string } | { amounts: number[] };

/** Verifies a bank account with what its owner has read on the bank statement. */
export function useVerification({ instrument, onConfirm }: VerificationProps) {
  const { t } = useTranslation('giving');
  const { running, write } = useWrite<'verifying'>();
  return {
    isVerifying: Boolean(running),
    verifyBank: (verification: Answer) =>
      void write('verifying', {
        send: token =>
          PaymentsService.UpdateInstrument({
            id: instrument.id,
            token,
            body: { verification },
          }),
        explain: response => explainFailure(response, t),
        invalidates: [accountLoads],
        message: t('bankVerifiedSuccessfully'),
        onDone: onConfirm,
      }),
    /** For the texts that name the deposit. */
    deposit: {
      lastFour: instrument.last_four,
      date: dateFormatter(instrument.created_at, 'M/D/YYYY'),
    },
  };
}
