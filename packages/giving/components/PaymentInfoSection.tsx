/*
 * Lays out the payment part of the form: a row that opens the form for a new method, the caller's
 * list of saved methods, the fee checkbox and the note. It keeps no state of its own. Choices go
 * up through onChangeOptions and setAddingMethod and come back as props.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import { useShellContext } from '~/kit/ShellContext';

import type { PaymentOptions } from '../getOrder';
import { useDonor } from '../hooks/useDonor';
import type { DonorData } from '../hooks/useSubmitGifts';
import type { DonationTerminal } from '../services/DonationTerminal';
import type { DonorAddress } from '../services/DonorAddress';
import type { ConfirmedSetupIntent } from './AddPaymentMethod';
import { AddPaymentMethodModal } from './AddPaymentMethodModal';
import { CoverFeeCheckbox } from './CoverFeeCheckbox';
import { GiftNote } from './GiftNote';
import { PaymentMethodRow } from './PaymentMethodRow';
import { Section } from './Section';

/**
 * Props that PaymentInfoSection doesn't take out by name are passed on to AddPaymentMethodModal,
 * so a prop added here reaches the modal too unless it is destructured.
 */
interface PaymentInfoSectionProps {
  terminal: DonationTerminal;
  /** The fee of the payment processor, in cents. Undefined if donors can't cover it. */
  fee?: number;
  options: PaymentOptions;
  /**
   * Gets the complete options, not just the changed one: each control spreads the current options
   * and replaces its own field.
   */
  onChangeOptions(options: PaymentOptions): void;
  /**
   * Held by the caller, which can then close the form itself once a setup intent is confirmed.
   */
  isAddingMethod: boolean;
  setAddingMethod(isAdding: boolean): void;
  onConfirmSetupIntent(setupIntent: ConfirmedSetupIntent): void;
  /** Only for a guest. */
  donorData?: DonorData;
  donorAddress?: DonorAddress | null;
  onPromptToLogin?(): void;
  /** The payment methods to select from. */
  children?: ReactNode;
}

/** How the gift is paid: the payment method, the covered fee and the note. */
export function PaymentInfoSection({
  terminal,
  fee,
  options,
  onChangeOptions,
  isAddingMethod,
  setAddingMethod,
  children,
  ...newMethod
}: PaymentInfoSectionProps) {
  const { t } = useTranslation('giving');
  const { dispatchEvent } = useShellContext();
  const { isSignedIn } = useDonor();

  // The logged text is fixed English, so the event is the same in whatever language the row is
  // shown.
  function openForm() {
    const data = { button_text: 'Add payment method' };
    dispatchEvent({ type: 'LOG_GA_EVENT', payload: { event: 'button_click', data } });
    setAddingMethod(true);
  }

  // The fee is compared with undefined because 0 is a valid fee: getCoveredFee returns 0 while the
  // amounts add up to nothing, and the checkbox should stay in place then.
  return (
    <Section title={t('payment')}>
      <PaymentMethodRow
        icon="add-s"
        title={t('textNewPaymentMethod')}
        subtitle={t(isSignedIn ? 'textAddACardOrBankAccount' : 'textAddACard')}
        onPress={openForm}
      />
      {children}
      {fee !== undefined && (
        <CoverFeeCheckbox
          fee={fee}
          checked={options.coversFee}
          onChange={coversFee => onChangeOptions({ ...options, coversFee })}
        />
      )}
      {terminal.donor_memo_enabled && (
        <GiftNote note={options.note} onChange={note => onChangeOptions({ ...options, note })} />
      )}
      <AddPaymentMethodModal
        {...newMethod}
        isVisible={isAddingMethod}
        onClose={() => setAddingMethod(false)}
      />
    </Section>
  );
}
