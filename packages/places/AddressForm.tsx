/*
 * Keeps the draft address and derives from it, with the states of its country, either a finished
 * address or null. Edits from AddressFields merge into the latest draft, and an effect reports the
 * result after mounting and whenever its content changes.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { AddressFields } from './AddressFields';
import { findState, useStates } from './countries';
import type { PostalAddress } from './PostalAddress';

interface AddressFormProps {
  existingAddress?: PostalAddress | null;
  /** Gets null while the address is incomplete. */
  onChangeAddress(address: PostalAddress | null): void;
}

/** A form for a complete postal address. */
export function AddressForm({ existingAddress, onChangeAddress }: AddressFormProps) {
  // `existingAddress` only gives the first values; later changes to it have no effect.
  const [fields, setFields] = useState<PostalAddress>({
    street: existingAddress?.street ?? '',
    street2: existingAddress?.street2 ?? '',
    city: existingAddress?.city ?? '',
    state: existingAddress?.state ?? '',
    postal_code: existingAddress?.postal_code ?? '',
    country: existingAddress?.country || 'US',
  });
  const { data: states } = useStates(fields.country);
  const state = findState(states, fields.state);

  const { street, city, postal_code, country } = fields;
  const isComplete = Boolean(street.trim() && city && postal_code && country);
  // While the list is still undefined a state counts as needed; only an empty list lifts that.
  const needsState = states?.length !== 0;
  const address =
    isComplete && (state || !needsState) ? { ...fields, state: state?.code ?? '' } : null;

  const report = useEffectEvent(() => onChangeAddress(address));
  // `address` can be a new object on each render, so the effect compares its content.
  const summary = JSON.stringify(address);
  useEffect(() => report(), [summary]);

  return (
    <AddressFields
      address={fields}
      onChange={getChanges => setFields(latest => ({ ...latest, ...getChanges(latest) }))}
    />
  );
}
