/*
 * Lets a donor enter a pledge, and perhaps a recurring gift with it, and then confirm and send
 * both. The state of the pledge lives in usePledge, while this component holds only which step is
 * shown and whether the login dialog is wanted. The first step edits the amount and the schedule,
 * and its button checks them before moving on. The last step shows ConfirmPledge, and the same
 * button then submits. Both steps read the one pledge object, so going back to edit loses nothing.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { usePrevious } from '~/kit/hooks/usePrevious';
import { hostPlatform } from '~/kit/host';
import { IgnoreDoubleTap, KitDialog, KitIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { AmountButton } from '../components/AmountButton';
import { PromptLoginModal } from '../components/PromptLoginModal';
import { SendingNotice } from '../components/SendingNotice';
import { frequencyAdjective } from '../frequencies';
import { useDonor } from '../hooks/useDonor';
import { useTimeZone } from '../hooks/useTimeZone';
import { formatCurrency, toCents } from '../money';
import type { Campaign } from '../services/donationRecords';
import type { DonationTerminal } from '../services/DonationTerminal';
import { ConfirmPledge } from './ConfirmPledge';
import { PledgeAmountInput } from './PledgeAmountInput';
import { RecurringGiftWithPledge } from './RecurringGiftWithPledge';
import { usePledge } from './usePledge';

interface PledgeFormProps {
  campaign: Campaign;
  terminal: DonationTerminal;
}

/** A pledge in two steps: first its amount, then the confirmation, with the payment of a gift. */
export function PledgeForm({ campaign, terminal }: PledgeFormProps) {
  const { t } = useTranslation(['giving', 'account']);
  const { dispatchEvent } = useShellContext();
  const { isSignedIn, person } = useDonor();
  const timeZone = useTimeZone();
  const pledge = usePledge({ campaign, terminal });
  const [isConfirming, setConfirming] = useState(false);
  const [isLogInNeeded, setLogInNeeded] = useState(false);

  // This is the state before the change of person. A guest who signs in therefore causes no
  // reload, which would lose the amount just typed, while signing out or switching donors on the
  // web does.
  const wasSignedIn = usePrevious(isSignedIn);
  useOnChange(person, () => {
    // nothing of the last donor may stay on the page
    if (wasSignedIn && hostPlatform === 'web') location.reload();
  });

  const { amount, currency, gift, order } = pledge;
  const format = (value: string) => formatCurrency(value, currency, false, true);
  // An empty amount stays empty instead of being formatted, which leaves two spaces in the title
  // below.
  const shownAmount = amount && format(amount);
  const title = gift.isOn
    ? t('textCreatePledgeAndGift', {
        giftAmount: formatCurrency(order.total, currency, true, true),
        frequency: frequencyAdjective(gift.schedule.frequency),
        amount: shownAmount,
      })
    : t('textCreatePledge', { amount: shownAmount }).replace('  ', ' '); // without an amount

  // The login comes before the check of the amount, so a guest sees the dialog even with nothing
  // entered. Signing in does not move on by itself: the donor presses the button again. An amount
  // of zero cents only gives a message.
  function moveToConfirmDataScreen() {
    if (!isSignedIn) setLogInNeeded(true);
    else if (toCents(amount)) setConfirming(true);
    else dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('textEnterAPledgeAmount') });
  }

  // Depends on both, so a donor who is signed out while confirming falls back to the first step.
  const isLastStep = isConfirming && isSignedIn;
  // Shared by the two steps. Loading payment methods blocks the button only on the last step,
  // where they matter. The press is wrapped in a function because submitPledge takes an optional
  // address, and the press event would otherwise be passed as one.
  const end = (
    <>
      <View style={styles.end}>
        <KitIcon name="calendar" size={20} color={KitColors.N500} />
        <KitText fontSize={14}>
          {t('textCampaignEnds')} {dateFormatter(campaign.end_date, dateFormats.longDay, timeZone)}
        </KitText>
      </View>
      <SendingNotice problem={pledge.notice} isChecking={pledge.isChecking} />
      <AmountButton
        color={KitColors.N900}
        title={title}
        isLoading={pledge.isSubmitting}
        disabled={pledge.isSubmitting || (isLastStep && pledge.payment.load.isLoading)}
        onPress={isLastStep ? () => void pledge.submitPledge() : moveToConfirmDataScreen}
      />
    </>
  );
  // The button of the last step sends the pledge, so that step is wrapped to keep the second tap
  // of a double tap on the first step from submitting unseen details.
  return (
    <>
      {isLastStep ? (
        <IgnoreDoubleTap>
          <ConfirmPledge
            campaign={campaign}
            terminal={terminal}
            pledge={pledge}
            onEdit={() => setConfirming(false)}
          />
          {end}
        </IgnoreDoubleTap>
      ) : (
        <>
          <KitText center>{t('textTotalPledgeAmount')}</KitText>
          <PledgeAmountInput
            amount={amount}
            currency={currency}
            onChangeAmount={pledge.setAmount}
            isFixed={pledge.isMade}
          />
          <RecurringGiftWithPledge
            {...gift.split}
            checked={gift.isWanted}
            onCheck={gift.setWanted}
            schedule={gift.schedule}
            onChangeSchedule={gift.setSchedule}
            campaignEndDate={gift.endDate}
            formatCurrency={format}
          />
          {end}
        </>
      )}
      <KitDialog
        title={t('account:createAnAccountOrLogin')}
        isVisible={isLogInNeeded && !isSignedIn}
        onClose={() => setLogInNeeded(false)}>
        <PromptLoginModal
          fundId={campaign._embedded?.fund?.id}
          onCloseModal={() => setLogInNeeded(false)}
          onCloseToGiveWithCard={() => setLogInNeeded(false)}
        />
      </KitDialog>
    </>
  );
}

const styles = StyleSheet.create({
  end: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: KitSpacing.s },
});
