import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useUserToken } from '~/auth/useUserToken';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useShellContext } from '~/kit/ShellContext';
import { wait } from '~/kit/utilities/wait';

import { explainFailure } from '../explainFailure';
import { useDonor } from '../hooks/useDonor';
import { toCents } from '../money';
import { endGift } from '../sendGift';
import { sendOnce } from '../sendOnce';
import { finishRequest } from '../sentRequests';
import { DonationsService } from '../services/DonationsService';
import { loadPledges } from './loadPledges';
import { pledgeScope } from './pledgeScope';

const doubleTapMs = 500;

interface NewPledge {
  campaignId: string;
  fundId?: string;
  /** Such as "1234.5". */
  amount: string;
  currency: string;
}

/** Makes a pledge, only once during a visit. */
export function useCreatePledge({ campaignId, fundId, amount, currency }: NewPledge) {
  const { t } = useTranslation('giving');
  const { app, dispatchEvent } = useShellContext();
  const getToken = useUserToken();
  const { userId } = useDonor();
  const isOpen = useIsOpen();
  const [isMade, setMade] = useState(false);
  const [isChecking, setChecking] = useState(false);
  const asked = useRef<string>(undefined);
  /** A question to the donor, which the next press answers. */
  const [question, setQuestion] = useState<string>();
  const value = toCents(amount);
  const scope = pledgeScope(fundId, userId);

  const send = (token: string) =>
    DonationsService.CreatePledge({
      token,
      data: {
        amount: { currency, value },
        _embedded: { campaign: { id: campaignId }, 'end-user': { id: userId ?? '' } },
        org_key: app.orgKey,
      },
    });

  /**
   * Resolves with false, and shows a message, if it is not known that there is a pledge. Call it before each
   * attempt to give: the pledge isn't made again until `finishPledge`, also in another browser tab.
   */
  async function createPledge(pressedAt: number) {
    setQuestion(undefined);
    const token = await getToken();
    const answer = token
      ? await sendOnce({
          scope,
          pressedAt,
          asked,
          hasNextStep: true,
          isOpen,
          send: () => send(token),
          onWait: () => setChecking(true),
          list: () => loadPledges({ token, orgKey: app.orgKey, userId }).catch(() => undefined),
          contentOf: pledge => `${pledge._embedded?.campaign?.id} ${pledge.amount.value}`,
          content: `${campaignId} ${value}`,
        })
      : { ok: false }; // signed out
    setChecking(false);
    if (answer === 'otherTaken') {
      setQuestion(t('errorLastRequestTaken'));
      // the second press of a double tap must not answer it
      await wait(doubleTapMs);
      return false;
    }
    const problem =
      (answer === 'unclear' && t('errorUnknown')) ||
      (typeof answer === 'object' && answer.ok === false && explainFailure(answer, t, [409]));
    if (problem) dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: problem });
    else setMade(true);
    return !problem;
  }

  /** Call this after the last step. Until the donor has read the thanks, the next pledge is a question. */
  async function finishPledge(hasGift: boolean) {
    await finishRequest(scope);
    // one question for both is enough
    if (hasGift) await endGift({ appKey: app.appKey, userId });
  }

  return { isMade, isChecking, question, createPledge, finishPledge };
}
