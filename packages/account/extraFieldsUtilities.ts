import { dateFormats, dateFormatter, noonOf } from '~/kit/dates';
import { digitsOf } from '~/kit/fields/textChanges';
import type { PostalAddress } from '~/places/PostalAddress';

import type { AccountBlockProps } from './AccountBlockProps';
import { canBeSaved, type ProfileFields, readFields } from './profileFields';

export { digitsOf as sanitizePhoneNumber } from '~/kit/fields/textChanges';

/** Checks a number that somebody has typed. They may also leave it empty. */
export const checkPhoneValidation = (text: string) => /^$|^[1-9]\d{9,14}$/.test(digitsOf(text));

/** Checks a day that somebody has typed. They may also leave it empty. */
export function checkBirthdayValidation(text: string) {
  if (!text) return true;
  const day = dateFormatter(noonOf(text), dateFormats.calendarDay);
  return day > '1900-01-01' && day <= dateFormatter(new Date(), dateFormats.calendarDay);
}

/** These countries write their states into addresses. */
const countriesWithStates = ['AU', 'CA', 'UK', 'US'];

const needsState = (country?: string) => countriesWithStates.includes(country ?? '');

export const stateIsPresentIfCountryRequiresIt = (country?: string, state?: string) =>
  !needsState(country) || Boolean(state);

/** The empty fields without which nothing can be delivered there. */
export const missingInAddress = (address: PostalAddress) =>
  (['country', 'street', 'city', 'postal_code', 'state'] as const).filter(name =>
    name === 'state'
      ? !stateIsPresentIfCountryRequiresIt(address.country, address.state)
      : !address[name].trim(),
  );

export const isValidAddress = (
  country = '',
  addressLine1 = '',
  city = '',
  state = '',
  postalCode = '',
) =>
  !missingInAddress({
    country,
    street: addressLine1,
    city,
    state,
    postal_code: postalCode,
    street2: '',
  }).length;

/** How much of the saved profile is filled in, from 0 to 100. */
export function calculateProgressNumber({
  hasPhoneAuthProviderEnabled,
  ...saved
}: AccountBlockProps & { hasPhoneAuthProviderEnabled: boolean }) {
  const { addressLine1, city, country, dateOfBirth, postalCode, phoneNumber, state } = saved;
  const counted = [
    ...[addressLine1, city, country, dateOfBirth, postalCode],
    ...(hasPhoneAuthProviderEnabled ? [] : [phoneNumber]),
    ...(needsState(country) ? [state] : []),
  ];
  return Math.ceil((counted.filter(Boolean).length / counted.length) * 100);
}

/** What a form of the account shows. */
interface FormValues {
  firstNameValue?: string;
  lastNameValue?: string;
  profilePhotoUrlValue?: string;
  phoneNumberValue?: string;
  /** As in "12/31/1990". */
  dateOfBirthValue?: string;
  addressLine1Value?: string;
  addressLine2Value?: string;
  cityValue?: string;
  stateValue?: string;
  countryValue?: string;
  postalCodeValue?: string;
  /** Whether the form has more than the names. */
  hasExtraFields: boolean;
}

/** Whether a form differs from the saved profile, and can be saved. */
export function isAccountEdited(form: AccountBlockProps & FormValues) {
  const saved = readFields(form);
  const edited: ProfileFields = {
    ...readFields({
      firstName: form.firstNameValue,
      lastName: form.lastNameValue,
      image: form.profilePhotoUrlValue,
      phoneNumber: form.phoneNumberValue,
      addressLine1: form.addressLine1Value,
      addressLine2: form.addressLine2Value,
      city: form.cityValue,
      state: form.stateValue,
      country: form.countryValue,
      postalCode: form.postalCodeValue,
    }),
    birthday: form.dateOfBirthValue ?? '',
  };
  const { firstName, lastName } = edited;
  return canBeSaved(saved, form.hasExtraFields ? edited : { ...saved, firstName, lastName });
}
