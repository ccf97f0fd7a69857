import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import { KitInput, KitSelect, LoadStatus } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { KitSpacing } from '~/kit/tokens';
import { LocationService } from '~/service/LocationService';
import type { PlaceDetails } from '~/service/PlacesService';

import { extractAddressComponents } from './extractAddressComponents';
import { PlacesAutocomplete } from './PlacesAutocomplete';
import type { PostalAddress } from './PostalAddress';

const defaultCountry = 'US';

/** Lets the device autofill the city. Browsers and phones use different names for this field. */
const cityHint = Platform.select({
  web: 'address-level2' as 'postal-address-locality',
  default: 'postal-address-locality' as const,
});

const toItems = (places: { code: string; name: string }[] = []) =>
  places.map(({ code, name }) => ({ value: code, label: name }));

interface AddressFormProps {
  existingAddress?: PostalAddress | null;
  /** Gets null while the address is incomplete. */
  onChangeAddress(address: PostalAddress | null): void;
}

/** The fields of a postal address. */
export function AddressForm({ existingAddress, onChangeAddress }: AddressFormProps) {
  const { t } = useTranslation('giving');
  const [fields, setFields] = useState({
    street: existingAddress?.street ?? '',
    street2: existingAddress?.street2 ?? '',
    city: existingAddress?.city ?? '',
    postal_code: existingAddress?.postal_code ?? '',
    country: existingAddress?.country || defaultCountry,
  });
  /** The code or name of the state. A found place has both, but our list may know only one. */
  const [stateTexts, setStateTexts] = useState([existingAddress?.state]);
  /** The other fields appear once a street is entered, and then stay. */
  const [hasDetails, setHasDetails] = useState(fields.street !== '');

  const countries = useLoad(
    ['countries'],
    async () => (await LocationService.getAllCountries()).data.countries,
    { isPublic: true },
  );
  const states = useLoad(
    ['states', fields.country],
    async (_read, country) =>
      (await LocationService.getAllSubdivisions(country)).data.subdivisions ?? [],
    { isPublic: true, keepsLast: false },
  );
  const state = states.data?.find(
    ({ code, name }) => stateTexts.includes(code) || stateTexts.includes(name),
  );

  // many countries have no states
  const needsState = states.data?.length !== 0;
  const { street, city, postal_code, country } = fields;
  const isComplete = Boolean(street.trim() && city && postal_code && country);
  const address =
    isComplete && (state || !needsState) ? { ...fields, state: state?.code ?? '' } : null;

  const report = useEffectEvent(() => onChangeAddress(address));
  const summary = JSON.stringify(address);
  useEffect(() => report(), [summary]);

  function change(changes: Partial<typeof fields>) {
    setFields(current => ({ ...current, ...changes }));
    if (changes.street) setHasDetails(true);
  }

  function changeCountry(code: string) {
    change({ country: code });
    setStateTexts([]);
  }

  /**
   * The details of a place can come late. Here `fields` and `stateTexts` are still those of the moment
   * when the user selected it, so what has changed since then stays.
   */
  function fillIn({ address_components }: PlaceDetails) {
    const place = extractAddressComponents(address_components);
    const { city = '', postal_code = '', country_obj, state_obj } = place;
    const found = { city, postal_code, country: country_obj.code };
    setFields(current => {
      const choose = (name: keyof typeof found) =>
        current[name] === fields[name] ? found[name] : current[name];
      return {
        ...current,
        street: place.street,
        city: choose('city'),
        postal_code: choose('postal_code'),
        country: choose('country'),
      };
    });
    setStateTexts(current => (current === stateTexts ? [state_obj.code, state_obj.name] : current));
  }

  if (!countries.data) return <LoadStatus load={countries} />;
  return (
    <View style={styles.form}>
      <KitSelect
        label={t('countryRegion')}
        items={toItems(countries.data)}
        value={country}
        onValueChange={({ value }) => changeCountry(`${value}`)}
      />
      <PlacesAutocomplete
        label={t('address')}
        placeholder=""
        value={street}
        onChangeText={text => change({ street: text })}
        onPlaceSelected={(_place, details) => fillIn(details)}
        testID="locationInput"
      />
      {hasDetails && (
        <>
          <KitInput
            label={t('apartmentSuiteEtcOptional')}
            autoComplete="address-line2"
            value={fields.street2}
            onChangeText={street2 => change({ street2 })}
          />
          <KitInput
            label={t('city')}
            autoComplete={cityHint}
            value={city}
            onChangeText={text => change({ city: text })}
          />
          {states.status === 'failed' ? (
            <LoadStatus load={states} />
          ) : (
            needsState && (
              <KitSelect
                label={t('stateProvince')}
                placeholder={t('stateProvince')}
                items={toItems(states.data)}
                value={state?.code ?? ''}
                onValueChange={({ value }) => setStateTexts([`${value}`])}
              />
            )
          )}
          <KitInput
            label={t('zipPostalCode')}
            autoComplete="postal-code"
            value={postal_code}
            onChangeText={text => change({ postal_code: text })}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: KitSpacing.l } });
