import debug from 'debug';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useCaptcha } from '~/auth/captcha/GoogleCaptchaProvider';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useShellContext } from '~/kit/ShellContext';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { explainFailure } from '../explainFailure';
import { type GivingFrequency, notBeforeToday } from '../frequencies';
import { centsPerDollar, sum } from '../money';
import type { Designation, NewDonation } from '../services/donationRecords';
import { DonationsService } from '../services/DonationsService';
import type { DonationTerminal } from '../services/DonationTerminal';
import type { DonorAddress } from '../services/DonorAddress';
import { sendGiftOnce, sendGuestGift } from '../unclearGifts';
import { isUnclearResponse } from '../unclearRequests';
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

/** `refusal` is a message for the donor. */
type Result = 'given' | 'unclear' | 'otherTaken' | { refusal: string };

interface Options {
  terminal: DonationTerminal;
  onSuccess(): void;
}

/** Sends gifts to the donations service, each only once. */
export function useSubmitGifts({ terminal, onSuccess }: Options) {
  const { t } = useTranslation('giving');
  const { app, dispatchEvent } = useShellContext();
  const { userId } = useDonor();
  const { isKiosk, source } = useGivingMode();
  const timeZone = useTimeZone();
  const { fetchCaptcha } = useCaptcha();
  const getToken = useDonorToken();
  const isOpen = useIsOpen();
  const isLocked = useRef(false);
  const [isSubmitting, setSubmitting] = useState(false);
  const [isChecking, setChecking] = useState(false);
  /** What the donor must know before the next attempt. It stays: who misses it could pay twice. */
  const [notice, setNotice] = useState<string>();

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

  async function give(order: GiftOrder): Promise<Result> {
    const token = await getToken();
    if (order.guest) {
      const captcha = await fetchCaptcha('submit_guest_gift');
      if (!isOpen()) return 'unclear'; // the guest has left the page, so nothing is sent
      if (!captcha) return { refusal: t('errorUnknown') };
      const sendGift = () => send(token, order, captcha);
      // the next guest at a kiosk is somebody else
      return resultOf(await (isKiosk ? sendGift() : sendGuestGift(sendGift)));
    }

    const donor = { token, userId, ...app };
    const answer = await sendGiftOnce(donor, order, {
      isOpen,
      send: () => send(token, order),
      onWait: () => setChecking(true),
    });
    if (answer === 'taken') return 'given';
    return typeof answer === 'string' ? answer : resultOf(answer);
  }

  function resultOf(response: ServiceResponse): Result {
    if (isUnclearResponse(response)) return 'unclear';
    return response.ok === false ? { refusal: explainFailure(response, t) } : 'given';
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

  /** Shows the message itself, except for "noAddress": then ask the donor for the address. */
  async function submitGift(order: GiftOrder): Promise<GiftOutcome> {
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
    const result = await give(order).catch((error): Result => {
      log('could not send the gift', error);
      return 'unclear';
    });
    setChecking(false);
    if (result === 'given') {
      finish(order);
      return 'given'; // stays locked, or a press before the next page opens would charge again
    }
    if (result === 'unclear') setNotice(t('errorUnclear'));
    else if (result === 'otherTaken') setNotice(t('errorLastRequestTaken'));
    else showMessage(result.refusal);
    // the second press of a double tap must not give again before the donor can read the notice
    if (typeof result === 'string') await new Promise(resolve => setTimeout(resolve, doubleTapMs));
    isLocked.current = false;
    setSubmitting(false);
    return typeof result === 'string' ? result : 'refused';
  }

  return { isSubmitting, isChecking, notice, submitGift };
}
