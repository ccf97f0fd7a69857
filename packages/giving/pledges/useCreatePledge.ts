import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useShellContext } from '~/kit/ShellContext';

import { explainFailure } from '../explainFailure';
import { useDonor } from '../hooks/useDonor';
import { toCents } from '../money';
import { DonationsService } from '../services/DonationsService';
import { forgetRequest, isUnclearResponse, prepareRequest } from '../unclearRequests';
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
  const { app, tokens, dispatchEvent } = useShellContext();
  const { userId } = useDonor();
  const [isMade, setMade] = useState(false);
  const value = toCents(amount);
  const kind = 'pledge';

  const prepare = () =>
    prepareRequest({
      kind,
      list: () =>
        loadPledges({ token: tokens.user, orgKey: app.orgKey, userId }).catch(() => undefined),
      contentOf: pledge => `${pledge._embedded?.campaign?.id} ${pledge.amount.value}`,
      content: `${campaignId} ${value}`,
    });

  const send = () =>
    DonationsService.CreatePledge({
      token: tokens.user || tokens.guest,
      data: {
        amount: { currency, value },
        _embedded: { campaign: { id: campaignId }, 'end-user': { id: userId ?? '' } },
        org_key: app.orgKey,
      },
    });

  /** Resolves with false, and shows a message, if it is not known that there is a pledge. */
  async function createPledge() {
    if (isMade) return true;
    const attempt = await prepare();
    if (attempt === 'changed') {
      await forgetRequest(kind); // the next press makes a further pledge
      dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('errorLastRequestTaken') });
      return false;
    }
    const response = attempt === 'first' || attempt === 'retry' ? await send() : undefined;
    const isUnclear = attempt === 'unknown' || (response && isUnclearResponse(response));
    const isRefused = !isUnclear && response?.ok === false;
    if (isUnclear || isRefused) {
      // after a refusal, an earlier pledge is still unclear
      if (isRefused && attempt === 'first') await forgetRequest(kind);
      const payload = isRefused ? explainFailure(response, t, [409]) : t('errorUnknown');
      dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
      return false;
    }
    await forgetRequest(kind);
    setMade(true);
    return true;
  }

  return { isMade, createPledge };
}
