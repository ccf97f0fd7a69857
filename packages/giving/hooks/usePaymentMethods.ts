import { useState } from 'react';

import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { type PaymentInstrument, PaymentsService } from '../services/PaymentsService';

/** The saved cards and bank accounts of the signed-in donor, and the one that pays. */
export function usePaymentMethods() {
  const { app, tokens } = useShellContext();
  const [selectedId, setSelectedId] = useState<string>();
  /** Set after a payment method was added: the one that is not among these is new. */
  const [earlierIds, setEarlierIds] = useState<string[]>();

  const load = useLoad(['payment-methods', app.orgKey], async ({ signal }, orgKey) => {
    const body = bodyOf(
      await PaymentsService.GetInstruments({
        token: tokens.user,
        filters: [['org_key', orgKey]],
        sort: '-created_at',
        includes: ['end-user'],
        signal,
      }),
    );
    return body?._embedded?.instruments;
  });

  // bank accounts that wait for their verification can't be charged
  const all = load.data ?? [];
  const methods = all.filter(({ disabled }) => !disabled);
  const find = (isMatch: (method: PaymentInstrument) => boolean | undefined) =>
    methods.find(isMatch);
  const selected =
    find(({ id }) => earlierIds && !earlierIds.includes(id)) ??
    find(({ id }) => id === selectedId) ??
    find(method => method.default) ??
    methods[0];

  const isUpToDate = load.status === 'ready' && !load.isLoading && !load.failure;

  return {
    load,
    methods,
    /** False while the list loads, or if it could not be loaded: then it must not be shown. */
    isUpToDate,
    selected: isUpToDate ? selected : undefined,
    select(id: string) {
      setSelectedId(id);
      setEarlierIds(undefined);
    },
    /** Call this after a payment method was added. */
    showNew() {
      setSelectedId(selected?.id);
      setEarlierIds(all.map(({ id }) => id));
      load.reload();
    },
  };
}
