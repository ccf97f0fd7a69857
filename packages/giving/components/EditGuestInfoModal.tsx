/*
 * Edits copies of a guest's contact and address, and reports once, on closing: null after
 * cancelling, or both values after confirming. The contact is trimmed only at that point, so
 * typing is not disturbed.
 */
import { useState } from 'react';

import { DialogButtons } from '~/kit/KitComponents';

import type { DonorData } from '../hooks/useSubmitGifts';
import type { DonorAddress } from '../services/DonorAddress';
import { DonorAddressForm } from './DonorAddressForm';
import {
  GuestContactForm,
  isCompleteDonorData,
  noDonorData,
  trimDonorData,
} from './GuestContactForm';

interface EditGuestInfoModalProps {
  address: DonorAddress | null;
  donor: DonorData | null;
  guestAddressRequired: boolean;
  /** Gets null after "Cancel". */
  onCloseAndUpdate(changed: { address: DonorAddress | null; donor: DonorData } | null): void;
}

/** Lets a guest correct the contact before paying. */
export function EditGuestInfoModal({
  guestAddressRequired,
  onCloseAndUpdate,
  ...given
}: EditGuestInfoModalProps) {
  const [donor, setDonor] = useState(given.donor ?? noDonorData);
  // Turns null while the form is incomplete, which disables the confirm button if an address is
  // required. If none is required, the form is not shown and the given address is returned
  // unchanged.
  const [address, setAddress] = useState(given.address);
  return (
    <>
      <GuestContactForm value={donor} onChange={setDonor} />
      {guestAddressRequired && (
        <DonorAddressForm existingAddress={given.address} onChangeAddress={setAddress} />
      )}
      <DialogButtons
        onCancel={() => onCloseAndUpdate(null)}
        onConfirm={() => onCloseAndUpdate({ address, donor: trimDonorData(donor) })}
        disabled={!isCompleteDonorData(donor) || (guestAddressRequired && !address)}
      />
    </>
  );
}
