/*
 * Holds the state of a pledge form and sends the pledge, followed by the recurring gift if there
 * is one. usePledgeGift turns the amount and the schedule into equal gifts, and getOrder prices
 * one of them. On submit, createPledge must succeed before the gift is tried, and each path that
 * ends well goes through showThanks, which closes the request and moves to the success page.
 * Amounts are typed as decimal text and become cents for comparing and sending.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { noonOf, toNumericDay } from '~/kit/dates';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';

import type { Schedule } from '../components/FrequencySelector';
import { notBeforeToday, today, useFrequencies } from '../frequencies';
import { getOrder, type PaymentOptions } from '../getOrder';
import { getPledgeRecurrenceAmounts } from '../getPledgeRecurrenceAmounts';
import { useDonor } from '../hooks/useDonor';
import { useDonorProfile } from '../hooks/useDonorProfile';
import { usePaymentMethods } from '../hooks/usePaymentMethods';
import { useSubmitGifts } from '../hooks/useSubmitGifts';
import { useTimeZone } from '../hooks/useTimeZone';
import { centsPerDollar, toCents } from '../money';
import { buildWebRoutes } from '../Routes';
import type { Campaign } from '../services/donationRecords';
import { currencyOf, type DonationTerminal } from '../services/DonationTerminal';
import type { DonorAddress } from '../services/DonorAddress';
import { nothing, type SplitGift } from '../SplitGift';
import { useCreatePledge } from './useCreatePledge';
import { writePledgeResult } from './writePledgeResult';

/** The start date can come from the page's address. It must be between today and the campaign's end. */
function limitStartDate(date: string, endDate: string, timeZone?: string) {
  const start = notBeforeToday(date, timeZone);
  // Both days are taken at noon, so the time of day plays no part. With an end of 01/31/2027, a
  // start on that same day is kept, while 02/01/2027 becomes today.
  return noonOf(start).valueOf() <= noonOf(endDate).valueOf() ? start : today();
}

interface PledgeProps {
  campaign: Campaign;
  terminal: DonationTerminal;
}

/** Equal gifts until the end of the campaign, which together are the pledge. */
function usePledgeGift({ campaign, terminal }: PledgeProps, amount: string) {
  const { next_process_date = '' } = useRouter<{ next_process_date: string }>().params;
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  const endDate = toNumericDay(campaign.end_date, timeZone);
  const [isWanted, setWanted] = useState(false);
  const [entered, setSchedule] = useState<Schedule>({
    frequency: 'weekly',
    startDate: next_process_date,
  });
  // Limited at each render and not on entry, so the stored date may be out of range but the one
  // that others read is not.
  const schedule = { ...entered, startDate: limitStartDate(entered.startDate, endDate, timeZone) };
  const [options, setOptions] = useState<PaymentOptions>({
    coversFee: Boolean(terminal.donor_covered_fees_default_enabled),
    note: '',
  });

  // The name in the schedule must be one of the known frequencies, as the code below reads the
  // result without a check.
  const frequency = frequencies.find(({ name }) => name === schedule.frequency)!;
  const split = getPledgeRecurrenceAmounts(frequency, amount || 0, schedule.startDate, endDate);
  // The defaults come first, so a campaign without a fund still yields an id and a name.
  const fund = { id: '', name: '', ...campaign._embedded?.fund };
  // Has the shape of an ordinary split gift so that getOrder can handle it. A fixed key is enough
  // for a single gift.
  const gift: SplitGift = {
    key: 1,
    amount: split.eachGiftAmount,
    campusFundSelection: { campus: nothing, fund },
  };
  return {
    isWanted,
    setWanted,
    schedule,
    setSchedule,
    options,
    setOptions,
    endDate,
    frequency,
    split,
    gift,
    /** Whether there is a gift to pay. */
    isOn: isWanted && toCents(split.eachGiftAmount) > 0,
  };
}

/** A pledge to a campaign and, if the donor wants it, a recurring gift that fulfils it. */
export function usePledge({ campaign, terminal }: PledgeProps) {
  const { t } = useTranslation(['giving']);
  const { url, dispatchEvent } = useShellContext();
  const { isSignedIn } = useDonor();
  const router = useRouter();
  const [amount, setAmount] = useState('');
  const gift = usePledgeGift({ campaign, terminal }, amount);
  const currency = currencyOf(terminal);
  const isOpen = useIsOpen();
  const { isMade, isChecking, question, createPledge, finishPledge } = useCreatePledge({
    campaignId: campaign.id,
    fundId: campaign._embedded?.fund?.id,
    amount,
    currency,
  });

  // Payment methods, and the profile where an address is required, are needed only by a signed-in
  // donor with a gift to pay.
  const isPaying = isSignedIn && gift.isOn;
  const payment = usePaymentMethods({ isNeeded: isPaying });
  const profile = useDonorProfile(isPaying && terminal.donor_address_required);
  const [isAddressMissing, setAddressMissing] = useState(false);
  const [newAddress, setNewAddress] = useState<DonorAddress>();

  const { selected } = payment;
  // Computed even while the gift is off, so check gift.isOn before using it.
  const order = getOrder(terminal, [gift.gift], gift.options, selected?.type);
  const submission = useSubmitGifts({ terminal, onSuccess: () => void showThanks(true) });
  const { running, run } = useOneAtATime<'submit'>();

  // The request is finished first, whether or not the donor is still on the page. A donor who has
  // left gets a message and is not pulled away to the success page.
  async function showThanks(hasGift: boolean) {
    await finishPledge(hasGift);
    if (!isOpen()) {
      const payload = t(hasGift ? 'textThanksForPledgeAndGift' : 'textThanksForPledge');
      return dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
    }
    const { id = '', name } = campaign._embedded?.fund ?? {};
    // The success page knows only what is written here. The total is in cents, so 2550 is written
    // as "25.5". Without a gift its fields are left out, and the page then thanks for the pledge
    // alone.
    const result = writePledgeResult({
      fund_id: id,
      currency,
      pledged_amount: amount,
      campaign_name: campaign.title,
      ...(hasGift && {
        gift_amount: `${order.total / centsPerDollar}`,
        frequency: t(gift.frequency.label),
        next_process_date: gift.schedule.startDate,
        fund_name: name,
      }),
    });
    router.push(`${buildWebRoutes(url.customPath).pledgeSuccess}?${result}`);
  }

  async function submitRecurringGift(address: DonorAddress | null, pressedAt: number) {
    const giftOrder = {
      ...order.content,
      frequency: gift.frequency,
      startDate: gift.schedule.startDate,
      instrument: selected && { id: selected.id },
      address,
    };
    // Success is handled by the onSuccess callback above, so only the other outcomes matter here.
    const outcome = await submission.submitGift(giftOrder, pressedAt);
    // Set after each attempt, so an attempt that had its address also clears the flag.
    setAddressMissing(outcome === 'noAddress');
    // the pledge stands without the gift, but a donor who has left the page only reads of the refusal
    if (outcome === 'refused' && isOpen()) await showThanks(false);
  }

  // An address typed in the modal wins over the one in the profile, and null means that neither is
  // known.
  const submitPledge = (address = newAddress ?? profile.data?.address ?? null) =>
    run('submit', async () => {
      // Taken before anything is awaited and shared by both requests, so the pledge and the gift
      // are judged by the same press.
      const pressedAt = Date.now();
      // Runs again when a failed gift is retried, but a pledge that was already made is not sent
      // twice.
      if (!(await createPledge(pressedAt))) return;
      if (gift.isOn) await submitRecurringGift(address, pressedAt);
      else await showThanks(false);
    });

  // A question about the pledge goes before a notice about the gift, since the gift can't go on
  // until it is answered.
  return {
    amount,
    setAmount,
    isMade,
    currency,
    gift,
    payment,
    order,
    isSubmitting: running === 'submit' || submission.isSubmitting,
    isChecking: isChecking || submission.isChecking,
    notice: question ?? (gift.isOn ? submission.notice : undefined),
    submitPledge,
    /** For the modal that asks for the address, which some churches need. */
    address: {
      profile,
      isMissing: isAddressMissing,
      close: () => setAddressMissing(false),
      // The address is passed on directly because the new state is visible only after the next
      // render. It is also stored, so that later presses use it.
      submit(address: DonorAddress) {
        setAddressMissing(false);
        setNewAddress(address);
        void submitPledge(address);
      },
    },
  };
}
