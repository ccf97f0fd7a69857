/*
 * Shows what the donor is about to confirm, and lets the donor go back to change it. The state
 * comes from the `pledge` object that the parent passes in; only whether a payment method is being
 * added is kept here. The gift and payment sections depend on `gift.isOn`, so a pledge without a
 * gift shows just its total and the contact. The address dialog opens when `address.isMissing` is
 * set, and hands its result to `address.submit`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Inert, KitDialog, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';

import { AddressRequiredModal } from '../components/AddressRequiredModal';
import { Box } from '../components/Box';
import { LoggedInUserSummary } from '../components/ContactBox';
import { PaymentInfoSection } from '../components/PaymentInfoSection';
import { PaymentMethodSelector } from '../components/PaymentMethodSelector';
import { Section } from '../components/Section';
import { formatCurrency } from '../money';
import type { Campaign } from '../services/donationRecords';
import type { DonationTerminal } from '../services/DonationTerminal';
import { GiftSummary } from './GiftSummary';
import type { usePledge } from './usePledge';

interface ConfirmPledgeProps {
  campaign: Campaign;
  terminal: DonationTerminal;
  /**
   * Taken from the hook's return type, so a change there shows up here as a type error. The hook
   * itself runs in a parent: calling it again here would create a separate state.
   */
  pledge: ReturnType<typeof usePledge>;
  /** Returns to the first step. */
  onEdit(): void;
}

/** The second step of a pledge: a summary and, with a recurring gift, its payment. */
export function ConfirmPledge({ campaign, terminal, pledge, onEdit }: ConfirmPledgeProps) {
  const { t } = useTranslation(['giving']);
  const { user } = useShellContext();
  // Shared with `PaymentInfoSection`, which gets both the value and its setter, because a
  // confirmed setup has to close the form from here.
  const [isAddingMethod, setAddingMethod] = useState(false);
  // `isMade` hides the edit button of the pledge but not that of the gift. While `isSubmitting` is
  // true the sections are inert; the address dialog stands outside of them, so it can still be
  // answered then.
  const { amount, isMade, currency, gift, payment, order, address, isSubmitting } = pledge;
  return (
    <>
      <Inert when={isSubmitting}>
        <Section title={t('textPledge')}>
          <Box style={styles.box}>
            <View style={styles.texts}>
              <KitText black bold>
                {formatCurrency(amount, currency, false, true)}
              </KitText>
              <KitText fontSize={14}>{t('textTotalAmount')}</KitText>
            </View>
            {!isMade && <EditButton title={t('editPledge')} onPress={onEdit} />}
          </Box>
        </Section>
        {gift.isOn && (
          <Section title={t('textGift')}>
            <GiftSummary
              fundTitle={campaign.title}
              currency={currency}
              amount={gift.split.eachGiftAmount}
              frequency={t(gift.frequency.label)}
              nextProcessDate={gift.schedule.startDate}
              icon={<EditButton title={t('editGift')} onPress={onEdit} />}
            />
          </Section>
        )}
        <Section title={t('contact')}>
          <LoggedInUserSummary user={user} />
        </Section>
        {gift.isOn && (
          <PaymentInfoSection
            terminal={terminal}
            fee={order.fee}
            options={gift.options}
            onChangeOptions={gift.setOptions}
            isAddingMethod={isAddingMethod}
            setAddingMethod={setAddingMethod}
            onConfirmSetupIntent={() => {
              // Leaves the adding state first, then has `payment` show the method that was just
              // saved, which the selector below receives through the same object.
              setAddingMethod(false);
              payment.showNew();
            }}>
            <PaymentMethodSelector payment={payment} />
          </PaymentInfoSection>
        )}
      </Inert>
      <KitDialog
        title={t('weNeedYourAddress')}
        isVisible={address.isMissing}
        onClose={address.close}>
        <AddressRequiredModal profile={address.profile} onSubmit={address.submit} />
      </KitDialog>
    </>
  );
}

/**
 * The button has no visible text, so `title` is its only name for screen readers. The two uses
 * pass different ones to tell pledge and gift apart.
 */
const EditButton = ({ title, onPress }: { title: string; onPress(): void }) => (
  <KitTouchableIcon
    name="edit"
    size={20}
    buttonSize={36}
    color={KitColors.N500}
    aria-label={title}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
