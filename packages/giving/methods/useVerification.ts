import { useTranslation } from 'react-i18next';

import { dateFormatter } from '~/kit/dates';

import { useWrite } from '../hooks/useWrite';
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
  const { isWriting, write } = useWrite();
  return {
    isWriting,
    verifyBank: (verification: Answer) =>
      void write({
        send: token =>
          PaymentsService.UpdateInstrument({
            id: instrument.id,
            token,
            body: { verification },
          }),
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
