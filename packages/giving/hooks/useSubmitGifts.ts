import debug from 'debug';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useCaptcha } from '~/auth/captcha/GoogleCaptchaProvider';
import { useUserToken } from '~/auth/useUserToken';
import { dateFormats, dateFormatter } from '~/kit/dates';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useShellContext } from '~/kit/ShellContext';
import { wait } from '~/kit/utilities/wait';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { explainFailure } from '../explainFailure';
import { type GivingFrequency, notBeforeToday } from '../frequencies';
import { centsPerDollar, sum } from '../money';
import { type DonorId, isLastGiftUnclear, sendGiftOnce, sendGuestGift } from '../sendGift';
import { hasServiceFailed, isUnclearResponse } from '../sentRequests';
import type { Designation, NewDonation } from '../services/donationRecords';
import { DonationsService } from '../services/DonationsService';
import type { DonationTerminal } from '../services/DonationTerminal';
import type { DonorAddress } from '../services/DonorAddress';
import { useDonor } from './useDonor';
import { useDonorToken } from './useDonorToken';
import { useGivingMode } from './useGivingMode';
import { useTimeZone } from './useTimeZone';

const log = debug('keld:giving:useSubmitGifts');

const doubleTapMs = 500;

/** The name and e-mail address of a guest. */
export interface DonorData {
  firstName: string;
  lastName: string;
  email: string;
}

/** A gift exactly as the donor saw it when pressing "Give". */
export interface GiftOrder {
  designations: Designation[];
  frequency: GivingFrequency;
  /** For a repeating gift, as in "01/31/2027". */
  startDate: string;
  coversFee: boolean;
  note: string;
  /** Absent while there is no payment method that can be charged. */
  instrument?: NewDonation['instrument'];
  address: DonorAddress | null;
  /** Only for a gift without an account. `profileId` comes with the card. */
  guest?: DonorData & { profileId: string };
}

/**
 * "ignored": another gift is being sent, or was given. "unclear": the response was lost, but the
 * service may have taken the gift. "otherTaken": an earlier gift has arrived after all, and the donor
 * must decide whether to give this one as well.
 */
type GiftOutcome =
  'given' | 'refused' | 'unclear' | 'otherTaken' | 'ignored' | 'noPaymentMethod' | 'noAddress';

interface Failure {
  outcome: 'refused' | 'unclear' | 'otherTaken';
  message?: string;
  /** A message that stays. */
  notice?: string;
}

interface Options {
  terminal: DonationTerminal;
  onSuccess(): void;
}

/** Sends gifts to the donations service, each only once. */
export function useSubmitGifts({ terminal, onSuccess }: Options) {
  const { t } = useTranslation('giving');
  const { app, dispatchEvent } = useShellContext();
  const { isSignedIn, userId } = useDonor();
  const { isKiosk, source } = useGivingMode();
  const timeZone = useTimeZone();
  const { fetchCaptcha } = useCaptcha();
  const getDonorToken = useDonorToken();
  const getUserToken = useUserToken();
  const isOpen = useIsOpen();
  /** Nothing is sent for a member who is signed out while the list of gifts loads. */
  const isMember = useRef(isSignedIn);
  useEffect(() => void (isMember.current = isSignedIn), [isSignedIn]);
  const isLocked = useRef(false);
  const asked = useRef<string>(undefined);
  const [isSubmitting, setSubmitting] = useState(false);
  const [isChecking, setChecking] = useState(false);
  /** What the donor must know before the next attempt. It stays: who misses it could pay twice. */
  const [notice, setNotice] = useState<string>();

  const unclear: Failure = { outcome: 'unclear', notice: t('errorUnclear') };
  const refused: Failure = { outcome: 'refused', message: t('errorUnknown') };

  /** Warns of an earlier gift. The last donor at a kiosk was somebody else. */
  const findWarning = async (member?: DonorId) =>
    !isKiosk && (await isLastGiftUnclear(member)) ? t('errorLastGiftUnclear') : undefined;
  const findFirstWarning = useEffectEvent(() => findWarning());
  useEffect(() => void findFirstWarning().then(setNotice), []);

  const showMessage = (payload: string) => dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });

  function send(token: string, { frequency, ...order }: GiftOrder, verification_token?: string) {
    const { designations, coversFee, note, guest, address } = order;
    const instrument = order.instrument!;
    const request = { appKey: app.appKey, token };
    if (frequency.rrule && 'id' in instrument) {
      return DonationsService.CreateRecurringDonation({
        ...request,
        data: {
          designations,
          instrument,
          terminal_id: terminal.id,
          donor_covered_fee: coversFee,
          donor_memo: note,
          org_key: app.orgKey,
          // the page may have been open since yesterday
          recurrence_rule: frequency.rrule(notBeforeToday(order.startDate, timeZone)).toString(),
        },
      });
    }
    return DonationsService.CreateDonation({
      ...request,
      data: {
        designations,
        instrument,
        terminal_id: terminal.id,
        donor_covered_fees: coversFee,
        memo: note,
        ...(guest && {
          guest_user: {
            id: guest.profileId,
            email: guest.email,
            first_name: guest.firstName,
            last_name: guest.lastName,
            _embedded: { address },
          },
          verification_token,
        }),
      },
    });
  }

  async function give(order: GiftOrder, pressedAt: number): Promise<'given' | Failure> {
    const { guest } = order;
    const token = await (guest ? getDonorToken() : getUserToken());
    if (!token) return refused; // the member has been signed out
    const captcha = guest && (await fetchCaptcha('submit_guest_gift'));
    const sendOrder = () => send(token, order, captcha);
    if (guest) {
      if (!isOpen()) return unclear; // the guest has left the page, so nothing is sent
      if (!captcha) return refused;
    }
    const donor = { token, userId, ...app };
    // since the page opened, a guest may have sent the same in another browser tab
    const warning = notice ? undefined : await findWarning(guest ? undefined : donor);
    if (warning) return { outcome: 'unclear', notice: warning };
    if (guest)
      return resultOf(await (isKiosk ? sendOrder() : sendGuestGift(app.appKey, sendOrder)));

    const answer = await sendGiftOnce(donor, order, {
      pressedAt,
      asked,
      isOpen: () => isOpen() && isMember.current,
      send: sendOrder,
      onWait: () => setChecking(true),
    });
    if (answer === 'taken') return 'given';
    if (answer === 'unclear') return unclear;
    if (answer === 'otherTaken') return { outcome: answer, notice: t('errorLastRequestTaken') };
    return 'equalFrom' in answer ? askAbout(answer.equalFrom) : resultOf(answer);
  }

  const askAbout = (date: string): Failure => ({
    outcome: 'otherTaken',
    notice: t('errorEqualGift', {
      day: dateFormatter(date, dateFormats.shortDay),
      time: dateFormatter(date, dateFormats.time),
    }),
  });

  function resultOf(response: ServiceResponse): 'given' | Failure {
    if (isUnclearResponse(response)) return unclear;
    if (response.ok !== false) return 'given';
    const message = explainFailure(response, t);
    return { ...(hasServiceFailed(response) ? unclear : refused), message };
  }

  function finish({ designations, frequency }: GiftOrder) {
    const cents = sum(designations.map(({ amount }) => amount.value));
    const data = {
      gift_source: source,
      gift_frequency: frequency.name,
      gift_amount: (cents / centsPerDollar).toFixed(2),
    };
    // after a failure here the gift is still given, so the button must stay locked
    for (const step of [
      () => dispatchEvent({ type: 'LOG_GA_EVENT', payload: { event: 'give_gift', data } }),
      onSuccess,
    ]) {
      try {
        step();
      } catch (error) {
        log('failed after the gift was given', error);
      }
    }
  }

  /**
   * Shows the message itself, except for "noAddress": then ask the donor for the address. `pressedAt` is
   * only needed if something else was sent since the press.
   */
  async function submitGift(order: GiftOrder, pressedAt = Date.now()): Promise<GiftOutcome> {
    if (isLocked.current) return 'ignored';
    if (!order.instrument) {
      showMessage(t('errorAddAPaymentMethod'));
      return 'noPaymentMethod';
    }
    if (terminal.donor_address_required && !order.address) return 'noAddress';

    isLocked.current = true;
    setSubmitting(true);
    // a guest's lost gift can't be looked up, so a later refusal doesn't end the warning
    if (!order.guest) setNotice(undefined);
    const result = await give(order, pressedAt).catch((error): Failure => {
      log('could not send the gift', error);
      return unclear;
    });
    setChecking(false);
    if (result === 'given') {
      finish(order);
      return 'given'; // stays locked, or a press before the next page opens would charge again
    }
    const { outcome, message, notice: newNotice } = result;
    if (message) showMessage(message);
    if (newNotice) {
      setNotice(newNotice);
      // the second press of a double tap must not give again before the donor can read it
      await wait(doubleTapMs);
    } else if (!order.guest) {
      setNotice(await findWarning());
    }
    isLocked.current = false;
    setSubmitting(false);
    return outcome;
  }

  return { isSubmitting, isChecking, notice, submitGift };
}
