import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitButton, KitText, LoadStatus } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import type { useDonorProfile } from '../hooks/useDonorProfile';
import { useDonorToken } from '../hooks/useDonorToken';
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
  const { app, dispatchEvent } = useShellContext();
  const getToken = useDonorToken();
  const [address, setAddress] = useState<DonorAddress | null>(null);
  const { running, run } = useOneAtATime<'save'>();
  const isOpen = useIsOpen();

  if (!profile.data) return <LoadStatus load={profile} />;
  const { id, first_name, last_name } = profile.data;

  async function save(newAddress: DonorAddress) {
    const { status, body } = await PeopleService.UpdateProfile({
      id,
      token: await getToken(),
      body: { first_name, last_name, org_key: app.orgKey, _embedded: { address: newAddress } },
    });
    if (status !== 200 || !body)
      return dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('errorUnknown') });
    // the donor may have closed the modal meanwhile, so as not to give
    if (isOpen()) onSubmit(newAddress);
    else profile.reload();
  }

  return (
    <>
      <KitText>{t('appRequiresYourAddressForGiftsMessage', { appTitle: app.title })}</KitText>
      <DonorAddressForm existingAddress={profile.data.address} onChangeAddress={setAddress} />
      <KitButton
        title={t('completeGift')}
        disabled={!address}
        isLoading={running === 'save'}
        onPress={() => address && void run('save', () => save(address))}
      />
    </>
  );
}
