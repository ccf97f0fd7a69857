/*
 * Turns the gift and the selected saved method into an order, shows its fee and total, and submits
 * its content. The gift and options come in as props, while the method comes from
 * usePaymentMethods, so a change to one of them gives a new order on the next render. If the
 * submission ends with 'noAddress', a dialog asks for the address and its answer starts the
 * submission again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Inert, KitDialog } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';

import { useFrequencies } from '../frequencies';
import { getOrder } from '../getOrder';
import { useDonorProfile } from '../hooks/useDonorProfile';
import { usePaymentMethods } from '../hooks/usePaymentMethods';
import type { DonorAddress } from '../services/DonorAddress';
import { AddressRequiredModal } from './AddressRequiredModal';
import { LoggedInUserSummary } from './ContactBox';
import { GiveButton } from './GiveButton';
import { PaymentInfoSection } from './PaymentInfoSection';
import { PaymentMethodSelector } from './PaymentMethodSelector';
import type { PaymentProps } from './PaymentProps';
import { Section } from './Section';

/** A signed-in donor pays with a saved payment method. */
export function MemberPayment({
  terminal,
  gift,
  options,
  onChangeOptions,
  submission,
}: PaymentProps) {
  const { t } = useTranslation('giving');
  const { user } = useShellContext();
  // The assertion holds as long as gift.frequency is one of the names that useFrequencies lists.
  // The whole object is submitted, not only its name, because it carries the rrule function.
  const frequency = useFrequencies().find(({ name }) => name === gift.frequency)!;
  const payment = usePaymentMethods();
  const profile = useDonorProfile(terminal.donor_address_required);
  const [isAddingMethod, setAddingMethod] = useState(false);
  const [isAddressMissing, setAddressMissing] = useState(false);
  /** Kept after a declined card, so that the donor needn't enter it again. */
  const [newAddress, setNewAddress] = useState<DonorAddress>();

  const { selected } = payment;
  // The total on the button and the submitted content come from the same call, so they can't
  // differ.
  const { fee, total, content } = getOrder(terminal, gift.gifts, options, selected?.type);
  const { isSubmitting, submitGift } = submission;

  // Without an argument, an address entered here wins over the one in the profile, and null means
  // that neither exists.
  async function give(address = newAddress ?? profile.data?.address ?? null) {
    const instrument = selected && { id: selected.id };
    const { startDate } = gift;
    const outcome = await submitGift({ ...content, frequency, startDate, instrument, address });
    // Any other outcome sets this to false, so the dialog opens only for a missing address.
    setAddressMissing(outcome === 'noAddress');
  }

  return (
    <>
      <Inert when={isSubmitting}>
        <Section title={t('contact')}>
          <LoggedInUserSummary user={user} />
        </Section>
        <PaymentInfoSection
          terminal={terminal}
          fee={fee}
          options={options}
          onChangeOptions={onChangeOptions}
          isAddingMethod={isAddingMethod}
          setAddingMethod={setAddingMethod}
          onConfirmSetupIntent={() => {
            // The confirmed setup intent that is passed in isn't used: showNew on the payment hook
            // takes care of the added method.
            setAddingMethod(false);
            payment.showNew();
          }}>
          <PaymentMethodSelector payment={payment} />
        </PaymentInfoSection>
      </Inert>
      <GiveButton
        terminal={terminal}
        total={total}
        submission={submission}
        isWaiting={payment.load.isLoading}
        onPress={() => void give()}
      />
      <KitDialog
        title={t('weNeedYourAddress')}
        isVisible={isAddressMissing}
        onClose={() => setAddressMissing(false)}>
        <AddressRequiredModal
          profile={profile}
          onSubmit={address => {
            // The address goes to give() directly, because the state set one line earlier is
            // visible only after the next render; this give() would still see the old newAddress.
            setAddressMissing(false);
            setNewAddress(address);
            void give(address);
          }}
        />
      </KitDialog>
    </>
  );
}
