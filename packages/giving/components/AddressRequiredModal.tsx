/*
 * Holds up a gift until the donor's address is on record. It waits for the profile, lets the donor
 * fill in the address form, writes the address to the profile and only then passes it to
 * `onSubmit`, so the caller can go on with the gift.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { KitButton, KitText, LoadStatus } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import type { useDonorProfile } from '../hooks/useDonorProfile';
import type { DonorAddress } from '../services/DonorAddress';
import { DonorAddressForm } from './DonorAddressForm';

interface AddressRequiredModalProps {
  profile: ReturnType<typeof useDonorProfile>;
  /** Called once the address is saved. */
  onSubmit(address: DonorAddress): void;
}

/** Asks a signed-in donor for the address that the church needs, and saves it. */
export function AddressRequiredModal({ profile, onSubmit }: AddressRequiredModalProps) {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  // Null until the form reports a complete address, and null again when it becomes incomplete. The
  // button is disabled for that time, even if the profile already has an address.
  const [address, setAddress] = useState<DonorAddress | null>(null);
  const { running, write } = useWrite<'saving'>();

  if (!profile.data) return <LoadStatus load={profile} />;
  const { id, first_name, last_name } = profile.data;

  // The names are sent back as they were loaded, next to the new address, which is why the profile
  // has to be there first. `onSubmit` gets the same address that was sent, without waiting to read
  // it from the reloaded profile.
  const save = (newAddress: DonorAddress) =>
    write('saving', {
      send: token =>
        PeopleService.UpdateProfile({
          id,
          token,
          body: { first_name, last_name, org_key: app.orgKey, _embedded: { address: newAddress } },
        }),
      explain: () => t('errorUnknown'),
      invalidates: ['donor-profile'],
      // donors who don't want to give close the dialog meanwhile
      onDone: () => onSubmit(newAddress),
    });

  return (
    <>
      <KitText>{t('appRequiresYourAddressForGiftsMessage', { appTitle: app.title })}</KitText>
      <DonorAddressForm existingAddress={profile.data.address} onChangeAddress={setAddress} />
      <KitButton
        title={t('completeGift')}
        disabled={!address}
        isLoading={Boolean(running)}
        onPress={() => address && void save(address)}
      />
    </>
  );
}
