/*
 * Pins down the rules for the personal details: which birthdays and phone numbers are accepted,
 * what counts as a complete address or profile, when a form differs from the saved account, and
 * how numbers are written. The saved account below is the common starting point, and the cases
 * override single fields of it.
 */
import {
  calculateProgressNumber,
  checkBirthdayValidation,
  checkPhoneValidation,
  isAccountEdited,
  isValidAddress,
} from './extraFieldsUtilities';
import { formatPhoneNumberForRegion, formatWithCode } from './formatPhoneNumberForRegion';

/**
 * In the form in which an account is saved: the number as bare digits with the calling code, the
 * birthday as a time stamp. The country is left out, and tests that need one add it.
 */
const account = {
  firstName: 'Ann',
  lastName: 'Lee',
  image: 'photo',
  phoneNumber: '12065550100',
  dateOfBirth: '1990-12-31T12:00:00Z',
  addressLine1: '1 Elm Street',
  city: 'Austin',
  state: 'TX',
  postalCode: '78701',
};

// An empty birthday is fine, as it may be left out. The others show the limits: January 1, 1900 is
// still refused and the day after accepted, the day must exist, month and day need two digits, and
// the future is refused.
test.each([
  ['', true],
  ['01/02/1900', true],
  ['01/01/1900', false],
  ['02/30/1990', false],
  ['1/2/1990', false],
  ['12/31/2999', false],
])('the birthday “%s” is accepted: %s', (text, isAccepted) =>
  expect(checkBirthdayValidation(text)).toBe(isAccepted),
);

// Ten digits alone don't make a number valid, as the third case shows. An empty text passes.
test.each([
  ['', true],
  ['+44 20 7946 0958', true],
  ['(030) 555-0142', false],
  ['55501423', false],
])('the number “%s” is accepted: %s', (text, isAccepted) =>
  expect(checkPhoneValidation(text)).toBe(isAccepted),
);

test('only some countries need a state, and only churches without phone sign-in a number', () => {
  const saved = { ...account, country: 'US', hasPhoneAuthProviderEnabled: false };
  // Lacks both the number and the state. With phone sign-in the number isn't counted, so the
  // missing state alone accounts for 84 instead of 100, and a country without states brings back
  // the 100.
  const others = { ...saved, phoneNumber: '', state: '', hasPhoneAuthProviderEnabled: true };
  expect(isValidAddress('US', '1 Elm Street', 'Austin', '', '78701')).toBe(false);
  expect(isValidAddress('GB', '1 Elm Street', 'London', '', 'E1 6AN')).toBe(true);
  // A city of blanks counts as missing.
  expect(isValidAddress('GB', '1 Elm Street', ' ', '', 'E1 6AN')).toBe(false);
  expect(calculateProgressNumber(saved)).toBe(100);
  expect(calculateProgressNumber(others)).toBe(84);
  expect(calculateProgressNumber({ ...others, country: 'MC' })).toBe(100);
});

// Each case has a name, the fields that differ from the untouched form, and the expected answer.
// Without a first name the form doesn't count as edited, even though the city has changed too.
test.each([
  ['nothing', {}, false],
  ['the city', { cityValue: 'Reno' }, true],
  [
    'the city, where only the names can change',
    { cityValue: 'Reno', hasExtraFields: false },
    false,
  ],
  ['the city, and removes the first name', { cityValue: 'Reno', firstNameValue: ' ' }, false],
  ['the last name', { lastNameValue: 'Li', hasExtraFields: false }, true],
])('an account is edited when somebody changes %s: %#', (_, changes, isEdited) => {
  // Has the same content as the saved account in another notation: a blank after "Lee", a
  // formatted number, a date with slashes. The case that changes nothing expects false, so none of
  // this may count as an edit, nor may "US" where the account has no country.
  const form = {
    firstNameValue: 'Ann',
    lastNameValue: 'Lee ',
    profilePhotoUrlValue: 'photo',
    phoneNumberValue: '+1 (206) 555-0100',
    dateOfBirthValue: '12/31/1990',
    addressLine1Value: '1 Elm Street',
    cityValue: 'Austin',
    stateValue: 'TX',
    countryValue: 'US',
    postalCodeValue: '78701',
    hasExtraFields: true,
  };
  // The changes are spread last so that they replace the values of the form.
  expect(isAccountEdited({ ...account, ...form, ...changes })).toBe(isEdited);
});

test('a number is written as in its country, and one that is missing as nothing', () => {
  const country = { region_code: 'US', calling_code: '+1' };
  expect(formatPhoneNumberForRegion('206.555.0100', 'US')).toBe('(206) 555-0100');
  // Digits beyond the usual ten are kept at the end and not cut off.
  expect(formatPhoneNumberForRegion('206555010099', 'US')).toBe('(206) 555-010099');
  // For an unknown region the digits stay as they are.
  expect(formatPhoneNumberForRegion('2065550100', 'XX')).toBe('2065550100');
  expect(formatWithCode({ significant: '2065550100', country })).toBe('+1 (206) 555-0100');
  // Gives an empty string and not a lone "+1", so callers can fall back to another value with ||.
  expect(formatWithCode({ significant: null, country })).toBe('');
});
