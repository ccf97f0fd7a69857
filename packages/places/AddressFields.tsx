import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitInput, KitSelect, LoadStatus } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import type { PlaceDetails } from '~/service/PlacesService';

import { findState, toItems, useCountries, useStates } from './countries';
import { extractAddressComponents } from './extractAddressComponents';
import { PlacesAutocomplete } from './PlacesAutocomplete';
import type { PostalAddress } from './PostalAddress';

/** Lets the device autofill the city. Browsers and phones use different names for this field. */
const cityHint = Platform.select({
  web: 'address-level2' as 'postal-address-locality',
  default: 'postal-address-locality' as const,
});

interface AddressFieldsProps {
  address: PostalAddress;
  /** `getChanges` gets the latest address, because the details of a place can come late. */
  onChange(getChanges: (latest: PostalAddress) => Partial<PostalAddress>): void;
  /** Marks these fields. */
  missing?: readonly (keyof PostalAddress)[];
  /** Shows the state and the postal code side by side. */
  isWide?: boolean;
}

/** The fields of a postal address. Suggested places fill them in. */
export function AddressFields({ address, onChange, missing = [], isWide }: AddressFieldsProps) {
  const { t } = useTranslation('giving');
  const { country, street, street2, city, state, postal_code } = address;
  // once open, the other fields stay, also when people empty them
  const [hasDetails, setHasDetails] = useState(hostPlatform !== 'web');
  if (!hasDetails && [street, street2, city, state, postal_code].some(Boolean)) setHasDetails(true);
  /** The code or name that a state of the new country must have. */
  const [awaitedState, setAwaitedState] = useState<string[]>();

  const countries = useCountries();
  const states = useStates(country);
  const chosenState = findState(states.data, state);

  // after a move, the old state must not stay unseen
  const settleState = useEffectEvent(() => {
    if (awaitedState)
      onChange(() => ({ state: findState(states.data, ...awaitedState)?.code ?? '' }));
  });
  useEffect(() => {
    if (states.data) settleState();
  }, [states.data, awaitedState]);

  const change = (changes: Partial<PostalAddress>) => onChange(() => changes);

  /** `address` is still what it was when the user chose the place. What has changed since then stays. */
  function fillIn({ address_components }: PlaceDetails) {
    const place = extractAddressComponents(address_components);
    const found = {
      city: place.city ?? '',
      postal_code: place.postal_code ?? '',
      state: place.state_obj.code,
      country: place.country_obj.code,
    };
    onChange(latest => {
      const untouched = Object.entries(found).filter(
        ([name]) => latest[name as keyof typeof found] === address[name as keyof typeof found],
      );
      return { street: place.street, ...Object.fromEntries(untouched) };
    });
    setAwaitedState([place.state_obj.code, place.state_obj.name]);
  }

  const isValid = (name: keyof PostalAddress) => !missing.includes(name);
  const failed = [countries, states].filter(load => load.status === 'failed');
  // many countries have no states
  const stateField = states.status !== 'failed' && states.data?.length !== 0 && (
    <KitSelect
      label={t('stateProvince')}
      placeholder={t('stateProvince')}
      items={toItems(states.data)}
      value={chosenState?.code ?? ''}
      isValid={isValid('state')}
      onValueChange={({ value }) => {
        setAwaitedState(undefined);
        change({ state: `${value}` });
      }}
      testID="State"
    />
  );

  return (
    <View style={styles.form}>
      {failed.length > 0 && (
        <LoadStatus load={{ ...failed[0], reload: () => failed.forEach(load => load.reload()) }} />
      )}
      {countries.status !== 'failed' && (
        <KitSelect
          label={t('countryRegion')}
          placeholder={t('countryRegion')}
          items={toItems(countries.data?.list)}
          dividerIndex={countries.data?.first}
          value={country}
          isValid={isValid('country')}
          onValueChange={({ value }) => {
            setAwaitedState([state]);
            change({ country: `${value}` });
          }}
          testID="Country"
        />
      )}
      <PlacesAutocomplete
        label={t('address')}
        placeholder=""
        value={street}
        onChangeText={text => change({ street: text })}
        onPlaceSelected={(_place, details) => fillIn(details)}
        testID="locationInput"
        inputTestID="Address1"
      />
      {hasDetails && (
        <>
          <KitInput
            label={t('apartmentSuiteEtcOptional')}
            autoComplete="address-line2"
            value={street2}
            onChangeText={text => change({ street2: text })}
            testID="Address2"
          />
          <KitInput
            label={t('city')}
            autoComplete={cityHint}
            value={city}
            isValid={isValid('city')}
            onChangeText={text => change({ city: text })}
            testID="City"
          />
          <View style={isWide ? styles.row : styles.form}>
            {stateField && <View style={isWide && styles.half}>{stateField}</View>}
            <KitInput
              label={t('zipPostalCode')}
              autoComplete="postal-code"
              value={postal_code}
              isValid={isValid('postal_code')}
              onChangeText={text => change({ postal_code: text })}
              testID="PostalCode"
              style={isWide && styles.half}
            />
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: KitSpacing.l },
  row: { flexDirection: 'row', gap: KitSpacing.l },
  half: { flex: 1 },
});
