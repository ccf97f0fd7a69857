import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useUserToken } from '~/auth/useUserToken';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useShellContext } from '~/kit/ShellContext';

import { explainFailure } from '../explainFailure';
import { useDonor } from '../hooks/useDonor';
import { toCents } from '../money';
import { DonationsService } from '../services/DonationsService';
import { forgetRequest, sendOnce } from '../unclearRequests';
import { loadPledges } from './loadPledges';

interface NewPledge {
  campaignId: string;
  /** Such as "1234.5". */
  amount: string;
  currency: string;
}

/** Makes a pledge, only once during a visit. */
export function useCreatePledge({ campaignId, amount, currency }: NewPledge) {
  const { t } = useTranslation('giving');
  const { app, dispatchEvent } = useShellContext();
  const getToken = useUserToken();
  const { userId } = useDonor();
  const isOpen = useIsOpen();
  const [isMade, setMade] = useState(false);
  const [isChecking, setChecking] = useState(false);
  const value = toCents(amount);
  const scope = ['pledge', campaignId, userId];

  const send = (token: string) =>
    DonationsService.CreatePledge({
      token,
      data: {
        amount: { currency, value },
        _embedded: { campaign: { id: campaignId }, 'end-user': { id: userId ?? '' } },
        org_key: app.orgKey,
      },
    });

  /** Resolves with false, and shows a message, if it is not known that there is a pledge. */
  async function createPledge() {
    if (isMade) return true;
    const token = await getToken();
    const answer = token
      ? await sendOnce({
          scope,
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
    const problem =
      (answer === 'otherTaken' && t('errorLastRequestTaken')) ||
      (answer === 'unclear' && t('errorUnknown')) ||
      (typeof answer === 'object' && answer.ok === false && explainFailure(answer, t, [409]));
    if (problem) dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: problem });
    else setMade(true);
    return !problem;
  }

  /** Call this after the last step. The next pledge is then a further one. */
  const finishPledge = () => void forgetRequest(scope);

  return { isMade, isChecking, createPledge, finishPledge };
}
