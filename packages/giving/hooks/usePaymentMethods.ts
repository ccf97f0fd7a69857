import { useState } from 'react';

import { useSavedMethods } from './useSavedMethods';

interface Options {
  /** Default: the donor's default payment method. */
  preselectedId?: string;
  /** False if the payment methods needn't be loaded yet. */
  isNeeded?: boolean;
}

/** The saved cards and bank accounts that can be charged, and the selected one. */
export function usePaymentMethods({ preselectedId, isNeeded }: Options = {}) {
  const saved = useSavedMethods({ isNeeded });
  const { load } = saved;
  /** With `isNew`, the payment method that was just added comes before the one with the id. */
  const [selection, setSelection] = useState<{ id?: string; isNew?: boolean }>({
    id: preselectedId,
  });

  const added = selection.isNew ? saved.added : undefined;
  // a bank account that waits for its verification can't be charged
  const methods = (load.data ?? []).filter(({ disabled }) => !disabled);
  const selected =
    methods.find(method => method === added) ??
    methods.find(({ id }) => id === selection.id) ??
    methods.find(method => method.default) ??
    methods[0];

  const isUpToDate = load.status === 'ready' && !load.isLoading && !load.failure;

  return {
    load,
    methods,
    /** A bank account that was just added, but must be verified before it can pay. */
    unverified: added?.disabled ? added : undefined,
    /** False while the list loads and after a failure. Don't show the old list then. */
    isUpToDate,
    selected: isUpToDate ? selected : undefined,
    select: (id: string) => setSelection({ id }),
    /** Call this after a payment method was added. */
    showNew() {
      setSelection({ id: selected?.id, isNew: true });
      saved.showNew();
    },
  };
}
