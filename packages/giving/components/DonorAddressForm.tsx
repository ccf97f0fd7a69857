import { useShellContext } from '~/kit/ShellContext';
import { AddressForm } from '~/places/AddressForm';

import type { DonorAddress } from '../services/DonorAddress';

interface DonorAddressFormProps {
  existingAddress?: DonorAddress | null;
  /** Gets null while the address is incomplete. */
  onChangeAddress(address: DonorAddress | null): void;
}

/** The address that a donor gives to the current organisation. */
export function DonorAddressForm({ existingAddress, onChangeAddress }: DonorAddressFormProps) {
  const { orgKey } = useShellContext().app;
  return (
    <AddressForm
      existingAddress={existingAddress}
      onChangeAddress={address => onChangeAddress(address && { ...address, org_key: orgKey })}
    />
  );
}
