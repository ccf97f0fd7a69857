import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { usePrevious } from '~/kit/hooks/usePrevious';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { GiveForm } from '../components/GiveForm';
import { GiveHeading } from '../components/GiveHeading';
import { getFundLists } from '../funds';
import { type Gift, type GiveParams, paramsOf, readGift } from '../giftAddress';
import { useDonor } from '../hooks/useDonor';
import { useGiveParams, useGivingMode } from '../hooks/useGivingMode';
import { useGivingLinks } from '../hooks/useGivingLinks';
import { toCents } from '../money';
import { replaceParams } from '../pageAddress';
import { buildWebRoutes } from '../Routes';
import type { DonationTerminal } from '../services/DonationTerminal';
import { addGift, isComplete } from '../SplitGift';
import { ConfirmGift } from './ConfirmGift';

/** A gift in two steps: first its amount and fund, then who gives it and how it is paid. */
export function GivePage({ terminal }: { terminal: DonationTerminal }) {
  const { t } = useTranslation('giving');
  const { url, dispatchEvent } = useShellContext();
  const { isSignedIn, person } = useDonor();
  const { isKiosk, isEmbed, isInApp, canFinishHere, source } = useGivingMode();
  const { continueElsewhere } = useGivingLinks();
  const params = useGiveParams();
  const router = useRouter();
  const funds = getFundLists(terminal);
  const donorChooses = Boolean(
    params.move_to_confirm || params.fund_id || terminal.donor_choose_fund_enabled,
  );

  const [gift, setGift] = useState(() => readGift(params, funds, { donorChooses, isKiosk }));
  const [isConfirming, setConfirming] = useState(false);
  /** The donor has pressed "Continue", which goes on after the sign-in. */
  const [isAwaitingSignIn, setAwaitingSignIn] = useState(false);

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
  const writeAddress = useEffectEvent(() => replaceParams(pageParams));
  useEffect(() => writeAddress(), [gift, isConfirming]);

  function changeGift(changed: Gift) {
    setGift(changed);
    setAwaitingSignIn(false); // only what was selected last may continue by itself
  }

  function getProblem({ gifts }: Gift) {
    if (gifts.every(isComplete)) return undefined;
    if (gifts.length > 1) return t('errorAmountAndFundToContinue');
    if (!toCents(gifts[0].amount)) return t('errorEnterGiftAmountToContinue');
    return t('errorSelectFundToContinue');
  }

  function continueGift() {
    const problem = getProblem(gift);
    if (problem) return dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: problem });
    const data = {
      gift_source: source,
      gift_frequency: gift.frequency,
      gift_amount: gift.gifts[0].amount,
    };
    dispatchEvent({ type: 'LOG_GA_EVENT', payload: { event: 'give_gift', data } });

    const isGuest = !isSignedIn && !isEmbed;
    const isRecurring = gift.frequency !== 'once';
    const goesElsewhere = !canFinishHere(terminal);
    if (isGuest && (isRecurring || !terminal.guest_giving_enabled)) {
      // the browser of the device asks for the sign-in itself
      if (isInApp && isRecurring && goesElsewhere) return handOver('move_to_confirm');
      setAwaitingSignIn(true);
      return dispatchEvent({ type: 'AUTHENTICATE_USER' });
    }
    if (goesElsewhere) return handOver('move_to_confirm');
    setConfirming(true);
  }

  const handOver = (step: 'move_to_confirm' | 'move_to_split_gifts') =>
    continueElsewhere({ mode: params.mode, ...paramsOf(gift), [step]: 'true' });

  /** A URL can ask for the second step, or for a second fund. */
  const open = useEffectEvent(() => {
    const logPage = (page: string) => dispatchEvent({ type: 'LOG_GA_VIRTUAL_PAGEVIEW', page });
    if (params.move_to_confirm) logPage('/give/confirm');
    if (params.move_to_split_gifts) logPage('/give/split');

    if (params.move_to_split_gifts && gift.gifts.length === 1) {
      if (isInApp || isEmbed) handOver('move_to_split_gifts');
      else setGift({ ...gift, gifts: addGift(gift.gifts) });
    } else if (params.move_to_confirm && !getProblem(gift)) {
      const canContinue = !isEmbed && (isSignedIn || terminal.guest_giving_enabled);
      if (canContinue) continueGift();
    }
  });
  useLayoutEffect(() => open(), []); // before the first step would appear for a moment

  const wasSignedIn = usePrevious(isSignedIn);
  useOnChange(person, () => {
    // nothing of the last donor may stay on the page
    if (wasSignedIn) return void (hostPlatform === 'web' && location.reload());
    if (isAwaitingSignIn) continueGift();
    setAwaitingSignIn(false);
  });

  function showThanks() {
    // otherwise "Back" would show the same gift, ready to be given again
    replaceParams({ mode: params.mode, ...modeParams });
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
