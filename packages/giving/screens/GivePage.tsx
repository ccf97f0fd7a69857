/*
 * Holds the gift that a donor enters and decides where it is completed: on this page, on another
 * page, or after a sign-in. The URL parameters supply the first state, and later changes of the
 * gift or step are written back to the URL. "Continue" goes through getProblem, getNextStep and
 * takeStep, and a sign-in that was waited for sends the gift down the same path again. GiveForm
 * and ConfirmGift show the same gift and change it through changeGift.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { usePrevious } from '~/kit/hooks/usePrevious';
import { hostPlatform } from '~/kit/host';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { GiveForm } from '../components/GiveForm';
import { GiveHeading } from '../components/GiveHeading';
import { notBeforeToday } from '../frequencies';
import { getFundLists, startSelection } from '../funds';
import { type Gift, type GiveParams, paramsOf, readGift } from '../giftAddress';
import { useDonor } from '../hooks/useDonor';
import { useGivingLinks } from '../hooks/useGivingLinks';
import { useGiveParams, useGivingMode } from '../hooks/useGivingMode';
import { useTimeZone } from '../hooks/useTimeZone';
import { toCents } from '../money';
import { replaceParams } from '../pageAddress';
import { preloadPaymentFields } from '../payment/paymentProcessor';
import { buildWebRoutes } from '../Routes';
import type { DonationTerminal } from '../services/DonationTerminal';
import { addGift, isComplete } from '../SplitGift';
import { ConfirmGift } from './ConfirmGift';

/** What comes after "Continue". */
type Step = 'signIn' | 'confirm' | 'elsewhere';

/**
 * Drops everything that the page holds in memory. On native platforms it does nothing, as there is
 * no browser page to reload.
 */
const reloadPage = () => {
  if (hostPlatform === 'web') location.reload();
};

/** A gift in two steps: first its amount and fund, then who gives it and how it is paid. */
export function GivePage({ terminal }: { terminal: DonationTerminal }) {
  const { t } = useTranslation('giving');
  const { url, dispatchEvent } = useShellContext();
  const { isSignedIn, person } = useDonor();
  const { isKiosk, isEmbed, isInApp, canFinishHere, source } = useGivingMode();
  const { continueElsewhere } = useGivingLinks();
  const params = useGiveParams();
  const router = useRouter();
  const isOpen = useIsOpen();
  const funds = getFundLists(terminal);
  // Either URL parameter is enough to make this true, even if the terminal's own setting is off.
  const donorChooses = Boolean(
    params.move_to_confirm || params.fund_id || terminal.donor_choose_fund_enabled,
  );

  // Returns the message for the first thing that is missing, or undefined if the gift can go on. A
  // single gift without amount and fund gets the message about the amount; a split gift gets one
  // message for both.
  function getProblem({ gifts }: Gift) {
    if (gifts.every(isComplete)) return undefined;
    if (gifts.length > 1) return t('errorAmountAndFundToContinue');
    if (!toCents(gifts[0].amount)) return t('errorEnterGiftAmountToContinue');
    return t('errorSelectFundToContinue');
  }

  // A guest with a weekly gift gets "signIn" even where guest giving is enabled, unless the gift
  // is finished elsewhere. A guest's one-time gift needs the sign-in only if guest giving is off.
  // In an embed nobody counts as a guest, so the result is never "signIn" there.
  function getNextStep({ frequency }: Gift): Step {
    const isGuest = !isSignedIn && !isEmbed;
    const isRecurring = frequency !== 'once';
    const next = canFinishHere(terminal) ? 'confirm' : 'elsewhere';
    // the page to which the app hands over a repeating gift asks for the sign-in itself
    if (isGuest && isRecurring) return next === 'elsewhere' ? next : 'signIn';
    return isGuest && !terminal.guest_giving_enabled ? 'signIn' : next;
  }

  /** The URL can ask for a second fund, or for the step after "Continue". */
  const [start] = useState<{ gift: Gift; step?: Step | 'splitElsewhere' }>(() => {
    // Read for the first render only. The address is rewritten later, and that must not reset what
    // the donor has entered.
    const gift = readGift(params, funds, { donorChooses, isKiosk });
    if (params.move_to_split_gifts && gift.gifts.length === 1) {
      if (isInApp || isEmbed) return { gift, step: 'splitElsewhere' };
      // The campus in the URL counts only together with a fund.
      const campusId = params.fund_id && params.campus_id;
      const gifts = addGift(gift.gifts, startSelection(funds, { campusId }));
      return { gift: { ...gift, gifts } };
    }
    // Without guest giving, a guest stays on the form despite move_to_confirm. With it, a guest's
    // repeating gift can still get "signIn" below, and the sign-in is then requested as soon as
    // the page opens.
    const canContinue = !isEmbed && (isSignedIn || terminal.guest_giving_enabled);
    const continues = params.move_to_confirm && canContinue && !getProblem(gift);
    return { gift, step: continues ? getNextStep(gift) : undefined };
  });
  const timeZone = useTimeZone();
  const [enteredGift, setGift] = useState(start.gift);
  // The start date goes through notBeforeToday in each render, while the state keeps the date as
  // it was entered.
  const gift = { ...enteredGift, startDate: notBeforeToday(enteredGift.startDate, timeZone) };
  const [isConfirming, setConfirming] = useState(start.step === 'confirm');
  /** The donor has pressed "Continue", which goes on after the sign-in. */
  const [isAwaitingSignIn, setAwaitingSignIn] = useState(start.step === 'signIn');

  // Kept apart from the gift, because these stay in the address when removeGiftFromURL clears the
  // rest.
  const modeParams: GiveParams = {
    embed: isEmbed ? 'true' : undefined,
    mobile: params.mobile && 'true',
  };
  const pageParams: GiveParams = {
    mode: params.mode,
    ...paramsOf(gift),
    move_to_confirm: isConfirming ? 'true' : undefined,
    ...modeParams,
  };
  // An effect event sees the latest pageParams, although the effect runs only when the gift or the
  // step changes.
  const writeAddress = useEffectEvent(() => replaceParams(pageParams));
  useEffect(() => writeAddress(), [enteredGift, isConfirming]);

  function changeGift(changed: Gift) {
    setGift(changed);
    setAwaitingSignIn(false); // only what was selected last may continue by itself
  }

  // Does only what happens outside this component's state. For "confirm" that is just the log
  // entry: isConfirming, set by the caller or at the start, switches the view.
  function takeStep(step: Step) {
    // Only the first part of a split gift is logged: 50 and 20 are reported as 50.
    const data = {
      gift_source: source,
      gift_frequency: gift.frequency,
      gift_amount: gift.gifts[0].amount,
    };
    dispatchEvent({ type: 'LOG_GA_EVENT', payload: { event: 'give_gift', data } });
    if (step === 'signIn') dispatchEvent({ type: 'AUTHENTICATE_USER' });
    if (step === 'elsewhere') handOver('move_to_confirm');
  }

  // The step becomes a parameter, such as move_to_confirm: 'true', of the kind that the start
  // state above reads.
  const handOver = (step: 'move_to_confirm' | 'move_to_split_gifts') =>
    continueElsewhere({ mode: params.mode, ...paramsOf(gift), [step]: 'true' });

  function continueGift() {
    const problem = getProblem(gift);
    if (problem) return dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: problem });
    const step = getNextStep(gift);
    // Both flags follow from the same step, so the page can't wait for a sign-in and confirm at
    // once.
    setAwaitingSignIn(step === 'signIn');
    setConfirming(step === 'confirm');
    takeStep(step);
  }

  const open = useEffectEvent(() => {
    const logPage = (page: string) => dispatchEvent({ type: 'LOG_GA_VIRTUAL_PAGEVIEW', page });
    if (params.move_to_confirm) logPage('/give/confirm');
    if (params.move_to_split_gifts) logPage('/give/split');
    // The start state has already set the flags, so only the outside effects of the step are left
    // to do.
    if (start.step === 'splitElsewhere') handOver('move_to_split_gifts');
    else if (start.step) takeStep(start.step);
  });
  useEffect(() => open(), []);
  useEffect(() => void preloadPaymentFields(), []);

  const wasSignedIn = usePrevious(isSignedIn);
  // If nobody was signed in before, the sign-in has just finished. A waiting gift is then checked
  // again, and getNextStep no longer sees a guest.
  useOnChange(person, () => {
    // nothing of the last donor may stay on the page
    if (wasSignedIn) return reloadPage();
    if (isAwaitingSignIn) continueGift();
  });

  // at a kiosk, donors sign in only in the second step: this is the account of somebody else
  const isOtherAccount = isKiosk && isSignedIn && !isConfirming;
  const signOut = useEffectEvent(() => dispatchEvent({ type: 'DEAUTHENTICATE_USER' }));
  useEffect(() => {
    if (isOtherAccount) signOut();
  }, [isOtherAccount]);

  // The effect that writes the address doesn't bring the gift back, since neither enteredGift nor
  // isConfirming changes here.
  const removeGiftFromURL = () => replaceParams({ mode: params.mode, ...modeParams });

  /** Otherwise the next person at the kiosk could pay with the card of this donor. */
  function forgetDonor() {
    // This must come before the reload, which would read the gift from the URL again.
    removeGiftFromURL();
    if (isSignedIn)
      dispatchEvent({ type: 'DEAUTHENTICATE_USER' }); // which reloads the page, too
    else reloadPage();
  }

  function showThanks() {
    // The response can arrive after the donor has left the page. A message then replaces the
    // navigation, which would pull them away from where they are.
    if (!isOpen())
      return dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('thanksForYourGift') });
    removeGiftFromURL(); // otherwise "Back" would show the same gift, ready to be given again
    router.push(buildWebRoutes(url.customPath, isKiosk).giveSuccess);
  }

  return (
    <View style={styles.page}>
      {!isEmbed && <GiveHeading terminal={terminal} />}
      {isConfirming ? (
        <ConfirmGift
          terminal={terminal}
          funds={funds}
          gift={gift}
          onChangeGift={changeGift}
          onGiven={showThanks}
          onAbandon={forgetDonor}
        />
      ) : (
        <GiveForm
          terminal={terminal}
          funds={funds}
          donorChooses={donorChooses}
          gift={gift}
          onChangeGift={changeGift}
          onContinue={continueGift}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { gap: KitSpacing.xl } });
