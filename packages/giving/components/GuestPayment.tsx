/*
 * Takes a guest through two steps in one component: first the contact data and, if the terminal
 * requires it, an address, then the card and the gift itself. `hasContact` switches to the second
 * step and is not set back, so later corrections go through a dialog. `PaymentInfoSection` reports
 * the new card as a confirmed setup intent, and `give` joins it with the order, the contact data
 * and the address for `submitGift`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { RecaptchaDisclaimer } from '~/auth/captcha/RecaptchaDisclaimer';
import {
  ErrorNotice,
  IgnoreDoubleTap,
  Inert,
  KitDialog,
  KitLink,
  KitText,
} from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { useFrequencies } from '../frequencies';
import { getOrder } from '../getOrder';
import { useGivingMode } from '../hooks/useGivingMode';
import { formatCurrency } from '../money';
import { currencyOf } from '../services/DonationTerminal';
import type { DonorAddress } from '../services/DonorAddress';
import { centsOf } from '../SplitGift';
import type { ConfirmedSetupIntent } from './AddPaymentMethod';
import { AmountButton } from './AmountButton';
import { Box } from './Box';
import { ContactBox } from './ContactBox';
import { DonorAddressForm } from './DonorAddressForm';
import { EditGuestInfoModal } from './EditGuestInfoModal';
import { GiveButton } from './GiveButton';
import {
  GuestContactForm,
  isCompleteDonorData,
  noDonorData,
  trimDonorData,
} from './GuestContactForm';
import { PaymentInfoSection } from './PaymentInfoSection';
import { PaymentMethodRow } from './PaymentMethodRow';
import type { PaymentProps } from './PaymentProps';
import { PromptLoginModal } from './PromptLoginModal';
import { Section } from './Section';

/** A donor without an account enters a name and an e-mail address, then pays with a new card. */
export function GuestPayment({
  terminal,
  gift,
  options,
  onChangeOptions,
  submission,
}: PaymentProps) {
  const { t } = useTranslation(['giving', 'account']);
  const { dispatchEvent } = useShellContext();
  // `submitGift` takes the whole frequency, not just its name. The name in the gift must therefore
  // be in this list.
  const frequency = useFrequencies().find(({ name }) => name === gift.frequency)!;
  const needsAddress = Boolean(terminal.donor_address_required);

  const [donorData, setDonorData] = useState(noDonorData);
  const [address, setAddress] = useState<DonorAddress | null>(null);
  const [hasContact, setHasContact] = useState(false);
  // Undefined until a setup intent is confirmed. Once it is set, `ContactBox` gets no `onEdit`, so
  // that the contact data given to the payment form remains what is sent with the gift.
  const [card, setCard] = useState<ConfirmedSetupIntent>();
  // One value for all three, so that opening one closes the others. "newMethod" is the form within
  // `PaymentInfoSection`, the other two are dialogs: choosing the card in the log-in prompt sets
  // "newMethod", which closes the prompt and opens the form in one step.
  const [modal, setModal] = useState<'contact' | 'newMethod' | 'logIn'>();
  const closeModal = () => setModal(undefined);

  // The total on the button and the content that is sent come from the same call, so both rest on
  // the same gifts and options.
  const { fee, total, content } = getOrder(terminal, gift.gifts, options);
  const { isSubmitting, notice, submitGift } = submission;
  const name = `${donorData.firstName} ${donorData.lastName}`;

  function continueToPayment() {
    // The first problem wins: if both the name and a required address are missing, the donor is
    // told about the contact data first.
    const problem =
      (!isCompleteDonorData(donorData) && t('errorEnterContactInfoToContinue')) ||
      (needsAddress && !address && t('errorEnterAddressToContinue'));
    if (problem) return dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: problem });
    // The check ignored blanks around the values, but the state still has them, so they are
    // removed before the data is shown and sent.
    setDonorData(trimDonorData(donorData));
    setHasContact(true);
  }

  // The card's payment method becomes the instrument, while its profile goes with the guest's
  // data. Before a card is added the instrument is undefined, and `submitGift` has to deal with
  // that.
  const give = () =>
    submitGift({
      ...content,
      frequency,
      startDate: gift.startDate,
      address,
      instrument: card && { external_id: card.payment_method },
      guest: { ...donorData, profileId: card?.profileId ?? '' },
    });

  // This return must stay below all hooks, which React needs to run in the same order on every
  // render.
  if (!hasContact) {
    // without the fee: donors decide in the next step whether they cover it
    const amount = formatCurrency(centsOf(gift.gifts), currencyOf(terminal), true, true);
    return (
      <>
        <Section title={t('contact')} titleEnd={<LoginLink />}>
          <Box style={styles.form}>
            <GuestContactForm value={donorData} onChange={setDonorData} />
            {needsAddress && <DonorAddressForm onChangeAddress={setAddress} />}
          </Box>
        </Section>
        {notice && <ErrorNotice message={notice} />}
        <AmountButton
          title={t('buttonTitleContinueToGive', { amount })}
          onPress={continueToPayment}
        />
        <RecaptchaDisclaimer isEnterprise={false} />
      </>
    );
  }

  // While the gift is being sent, the contact and payment sections are inert. The button stands
  // outside of them and is disabled through `submission`.
  return (
    <IgnoreDoubleTap>
      <Inert when={isSubmitting}>
        <Section title={t('contact')} titleEnd={<LoginLink />}>
          <ContactBox
            name={name}
            email={donorData.email}
            onEdit={card ? undefined : () => setModal('contact')}
          />
        </Section>
        <PaymentInfoSection
          terminal={terminal}
          fee={fee}
          options={options}
          onChangeOptions={onChangeOptions}
          donorData={donorData}
          donorAddress={address}
          isAddingMethod={modal === 'newMethod'}
          setAddingMethod={isAdding => setModal(isAdding ? 'newMethod' : undefined)}
          onConfirmSetupIntent={newCard => {
            setCard(newCard);
            // Also ends the adding of a method, since `isAddingMethod` is derived from `modal`;
            // the new card then appears as the selected row.
            closeModal();
          }}
          onPromptToLogin={() => {
            // Replaces "newMethod" if the card form was open, so the form closes as the prompt
            // appears.
            setModal('logIn');
            dispatchEvent({ type: 'AUTHENTICATE_USER' });
          }}>
          {card && (
            <PaymentMethodRow icon="card" title={t('textNewCard')} subtitle={name} isSelected />
          )}
        </PaymentInfoSection>
      </Inert>
      <GiveButton
        terminal={terminal}
        total={total}
        submission={submission}
        onPress={() => void give()}
      />
      <KitDialog title={t('editContact')} isVisible={modal === 'contact'} onClose={closeModal}>
        <EditGuestInfoModal
          address={address}
          donor={donorData}
          guestAddressRequired={needsAddress}
          onCloseAndUpdate={changed => {
            closeModal();
            // Without a result the dialog was closed unchanged, and the address and contact data
            // stay as they were.
            if (!changed) return;
            setAddress(changed.address);
            setDonorData(changed.donor);
          }}
        />
      </KitDialog>
      <KitDialog
        title={t('account:createAnAccountOrLogin')}
        isVisible={modal === 'logIn'}
        onClose={closeModal}>
        <PromptLoginModal
          onCloseModal={closeModal}
          onCloseToGiveWithCard={() => setModal('newMethod')}
        />
      </KitDialog>
    </IgnoreDoubleTap>
  );
}

/**
 * Stands beside the contact title in both steps, except on a kiosk, where it renders nothing.
 */
function LoginLink() {
  const { t } = useTranslation('giving');
  const { dispatchEvent } = useShellContext();
  const { isKiosk } = useGivingMode();
  if (isKiosk) return null;
  return (
    <View style={styles.login}>
      <KitText fontSize={14}>{t('textHaveAnAccount')}</KitText>
      <KitLink fontSize={14} onPress={() => dispatchEvent({ type: 'AUTHENTICATE_USER' })}>
        {t('textLogIn')}
      </KitLink>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: KitSpacing.l },
  login: { flexDirection: 'row', gap: KitSpacing.xs },
});
