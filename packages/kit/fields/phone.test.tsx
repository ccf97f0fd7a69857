/*
 * Checks phone entry at three levels: the plain functions for masks, search and formatting, the
 * input inside a small stateful parent, and the form up to what it submits. The tests of the input
 * use a short list of handmade countries, while those of the form look countries up in
 * countryPhoneFormats. Many cases depend on the sequence of changes, because a text is read by
 * comparing it with what the field showed before.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show, type, waitFor } from '#test';

import { PhoneForm } from '../forms/PhoneForm';
import { SizeClassContextProvider } from '../sizes/SizeClass';
import { measurePicker } from './CountryCodeSelectorModal';
import { countryPhoneFormats } from './countryPhoneFormats';
import { findCountries } from './countrySearch';
import { KitInternationalPhoneNumberInput } from './KitInternationalPhoneNumberInput';
import { formatNationalNumber, isCompleteNumber } from './nationalNumber';
import { createMaskFromFormat, type PhoneCountry } from './PhoneCountry';

/**
 * The length is the number of X in the format, so "XX XXX XXXX" gives 9. Without a minLength, only
 * numbers of exactly that length are complete.
 */
const country = (
  regionCode: string,
  name: string,
  callingCode: string,
  format: string,
): PhoneCountry => ({
  regionCode,
  name,
  callingCode,
  format,
  flag: regionCode,
  length: format.replace(/[^X]/g, '').length,
});

const states = country('US', 'United States', '+1', '(XXX) XXX-XXXX');
const canada = country('CA', 'Canada', '+1', '(XXX) XXX-XXXX');
const finland = country('FI', 'Finland', '+358', 'XX XXX XXXX');
/**
 * Shares its calling code with Finland and has "Finland" inside its name, which tests both the
 * order of search results and the choice between countries with the same code.
 */
const islands = country('AX', 'Åland, Finland', '+358', 'XX XXX XXXX');
const britain = country('GB', 'United Kingdom', '+44', 'XXXX XXXXXX');
const hungary = country('HU', 'Hungary', '+36', 'XX XXX XXXX');
const russia = country('RU', 'Russia', '+7', 'XXX XXX-XX-XX');
const italy = country('IT', 'Italy', '+39', 'XXX XXX XXXX');
/**
 * The format has room for 11 digits, and minLength makes 9 and 10 complete too.
 */
const austria = { ...country('AT', 'Austria', '+43', 'XXX XXXXXXXX'), minLength: 9 };
/**
 * The islands stand before Finland on purpose: "fin" must still list Finland first, because its
 * name begins with the query. Sorting this list would make that case pass without the reordering.
 */
const countries = [states, canada, islands, finland];

test('turns a format into a mask', () => {
  expect(createMaskFromFormat('')).toEqual([]);
  expect(createMaskFromFormat('XX.X')).toEqual([/\d/, /\d/, '.', /\d/]);
});

test.each([
  ['Canada ', 'CA'],
  ['fin', 'FI AX'],
  ['+1', 'US CA'],
  ['ax', 'AX'],
  ['aland', 'AX'],
  ['  ', 'US CA AX FI'],
  ['atlantis', ''],
])('the search for %j finds %j', (query, regions) =>
  expect(
    findCountries(countries, query)
      .map(({ regionCode }) => regionCode)
      .join(' '),
  ).toBe(regions),
);

test('the picker is as high as its countries, or has a search when they do not fit', () => {
  // Ten countries need 50 + 54 + 560 = 664, which fits. Eleven would need 720, so the height stays
  // at 680 and the search appears.
  expect(measurePicker(10, 800)).toEqual({ height: 50 + 3 * 18 + 10 * 56, hasSearch: false });
  expect(measurePicker(11, 800)).toEqual({ height: 680, hasSearch: true });
});

/**
 * Holds the number and the country as a screen would, so that what the input reports after one
 * change is its value at the next.
 */
function Phone({ start }: { start?: PhoneCountry }) {
  const [selected, select] = useState(start);
  const [number, setNumber] = useState('');
  return (
    <SizeClassContextProvider>
      <KitInternationalPhoneNumberInput
        label="Phone"
        countries={countries}
        selectedCountry={selected}
        onCountryChange={select}
        value={number}
        onChangeText={setNumber}
      />
    </SizeClassContextProvider>
  );
}

// The texts of a row are the whole content of the field after each change, not single keys. In the
// row with the deleted separator, "(220)555-5012" has the same digits as before, so the digit in
// front of the gap goes instead: 220 555 5012 becomes 225 555 012.
test.each<[string, PhoneCountry | undefined, string[], string]>([
  ['ten digits', states, ['2055550123'], '(205) 555-0123'],
  ['no eleventh digit', states, ['(220) 555-5012', '(220) 555-50123'], '(220) 555-5012'],
  ['no digit too many in the middle', states, ['2205555012', '(2209) 555-5012'], '(220) 555-5012'],
  [
    'no digit that was deleted with its separator',
    states,
    ['2205555012', '(220)555-5012'],
    '(225) 555-012',
  ],
  ['a pasted number without its calling code', states, ['+1 205-555-0123'], '(205) 555-0123'],
  [
    'a number that is pasted over itself',
    states,
    ['2055550123', '+1 (205) 555-0123'],
    '(205) 555-0123',
  ],
  ['a pasted number without a plus', finland, ['358401234567'], '40 123 4567'],
  ['a number that begins like the code', finland, ['358123456'], '35 812 3456'],
  ['no 0 that is dialled within a country', britain, ['07911123456'], '7911 123456'],
  ['no 0 that is typed', britain, ['0', '07', '7911123456'], '7911 123456'],
  ['no 0 after a pasted code', britain, ['+44 (0)7911 123456'], '7911 123456'],
  ['no 00 and code that are pasted', britain, ['0044 7911 123456'], '7911 123456'],
  ['a calling code while it is typed', britain, ['0', '00', '+4'], '+4'],
  ['the same where the format begins with a bracket', states, ['0', '(00', '+4'], '+4'],
  ['no calling code that was typed', britain, ['+', '+4', '+44', '7'], '7'],
  ['no 1 before an area code', states, ['1 206 555 0123'], '(206) 555-0123'],
  ['no 06 in Hungary', hungary, ['06201234567'], '20 123 4567'],
  ['no 8 before a Russian number', russia, ['8 916 123-45-67'], '916 123-45-67'],
  ['the 8 of a Russian area code', russia, ['8121234567'], '812 123-45-67'],
  ['the 0 of an Italian number', italy, ['0612345678'], '061 234 5678'],
  [
    'a number of a country that is not in the list',
    finland,
    ['+46 70 123 45 67'],
    '+46 70 123 45 67',
  ],
  ['the same after a "00"', states, ['0065 9123 4567'], '+65 9123 4567'],
  ['a pasted number that is too long', states, ['205 555 0123 4'], '205 555 0123 4'],
  ['its digits once it fits', states, ['205 555 0123 4', '205 555 0123 '], '(205) 555-0123'],
  ['no Austrian calling code without a plus', austria, ['436641234567'], '664 1234567'],
  [
    '15 digits at most without a country',
    undefined,
    ['123456789012345', '1234567890123456'],
    '123456789012345',
  ],
])('the field shows %s', async (_, start, texts, shown) => {
  await show(<Phone start={start} />);
  // The texts must arrive one after the other. "(220) 555-50123" after "(220) 555-5012" adds one
  // digit and is refused, but the same text pasted into an empty field would stay.
  for (const text of texts) await type(screen.getByLabelText('Phone'), text);
  screen.getByDisplayValue(shown);
});

test('shows the calling code and the format of the chosen country', async () => {
  await show(<Phone />);
  screen.getByText('-');
  await press(screen.getByTestId('CountrySelector'));
  await press(await waitFor(() => screen.getByLabelText('Finland +358')));
  // The option also finds text that is hidden from screen readers. The cast lets it past the types
  // of the query.
  screen.getByText('+358', { includeHiddenElements: true } as object);
  screen.getByPlaceholderText('XX XXX XXXX');
});

test('reads the number again for another country', async () => {
  await show(<Phone start={states} />);
  // These ten digits fill the American format, so the 0 stays for now. It is dropped only by the
  // rules for Finland, where it is the national prefix.
  await type(screen.getByLabelText('Phone'), '0401234567');
  await press(screen.getByTestId('CountrySelector'));
  await press(await waitFor(() => screen.getByLabelText('Finland +358')));
  screen.getByDisplayValue('40 123 4567');
});

// The columns are the selected country, the entered text, and the region and number that are
// submitted. Undefined means that nothing may be submitted. Jersey stays selected for +44 because
// its code fits, whereas from the United States the same text leads to the United Kingdom.
test.each([
  ['US', '+44 7911 123456', 'GB', '7911 123456'],
  ['JE', '+44 7911 123456', 'JE', '7911 123456'],
  ['US', '0044 (0)7911 123456', 'GB', '7911 123456'],
  ['GB', '+1 205 555 0123', 'US', '(205) 555-0123'],
  ['US', '+7 916 123-45-67', 'RU', '916 123-45-67'],
  ['US', '+358 40 1234567', 'FI', '40 1234567'],
  ['US', '+65 9123 4567', 'SG', '9123 4567'],
  ['US', '+49 171 1234567', 'DE', '1711 234567'],
  ['DE', '0171 1234567', 'DE', '1711 234567'],
  ['AT', '0664 1234567', 'AT', '664 1234567'],
  ['ID', '0812-3456-78901', 'ID', '812-345-678901'],
  ['EE', '5123456', 'EE', '5123 456'],
  ['US', '+44 7911 1234567', 'GB', undefined],
  ['US', '+999 2055550123', 'US', undefined],
  ['US', '447911123456', 'US', undefined],
  ['DE', '017112345', 'DE', undefined],
])('with %s selected, a code for %j goes to %s %s', async (start, entered, region, sent) => {
  const onSubmit = jest.fn(async () => undefined);
  await show(
    <SizeClassContextProvider>
      <PhoneForm
        countries={countryPhoneFormats}
        defaultCountry={countryPhoneFormats.find(({ regionCode }) => regionCode === start)}
        onSubmit={onSubmit}
      />
    </SizeClassContextProvider>,
  );
  await type(screen.getByLabelText('Mobile phone number'), entered);
  await press(screen.getByText('Continue'));
  const phone = expect.objectContaining({ regionCode: region, phoneNumber: sent });
  // Comparing the whole list of calls also catches a second submission, or one that should not
  // happen.
  expect(onSubmit.mock.calls).toEqual(sent ? [[phone]] : []);
});

test.each([
  ['GB', '07911123456', '7911 123456'],
  ['DE', '01711234567', '1711 234567'],
  ['FR', '0612345678', '6 12 34 56 78'],
  ['IT', '3921234567', '392 123 4567'],
  ['US', '2055550123', '(205) 555-0123'],
])(
  'a number of %s that is typed before the countries are there keeps its digits',
  async (...row) => {
    const [regionCode, digits, sent] = row;
    const onSubmit = jest.fn(async () => undefined);
    // Until "Load" is pressed, the default is simply the first country of the list. The digits are
    // typed under that country's rules and must survive the change to the country of the row.
    function LateCountries() {
      const [isLoading, setLoading] = useState(true);
      const country = countryPhoneFormats.find(country => country.regionCode === regionCode);
      return (
        <SizeClassContextProvider>
          <PhoneForm
            countries={countryPhoneFormats}
            isLoadingCountries={isLoading}
            defaultCountry={isLoading ? countryPhoneFormats[0] : country}
            onSubmit={onSubmit}
          />
          <Text onPress={() => setLoading(false)}>Load</Text>
        </SizeClassContextProvider>
      );
    }
    await show(<LateCountries />);
    const field = screen.getByLabelText('Mobile phone number');
    // Each change brings the bare digits so far, without the separators that the field may have
    // added.
    for (let end = 1; end <= digits.length; end++) await type(field, digits.slice(0, end));
    await press(screen.getByText('Continue'));
    expect(onSubmit).not.toHaveBeenCalled();
    await press(screen.getByText('Load'));
    await press(screen.getByText('Continue'));
    const phone = expect.objectContaining({ regionCode, phoneNumber: sent });
    // One call in total, so the press on "Continue" during loading is not made up for later.
    expect(onSubmit.mock.calls).toEqual([[phone]]);
  },
);

// In the first row, "485 123 456" is already full when the tenth digit comes. That digit shows
// that 48 was the calling code, which leaves "512 345 67" for the last digit to complete. The
// second row stops at nine digits and keeps its 48.
test.each([
  ['PL', '48512345678', '512 345 678'],
  ['PL', '485123456', '485 123 456'],
  ['GB', '447911123456', '7911 123456'],
  ['AT', '43660123456', '660 123456'],
  ['NZ', '64211234567', '21 123 4567'],
  ['RU', '79161234567', '916 123-45-67'],
  // the calling code, or a digit too many
  ['KZ', '77712345678', undefined],
])('with %s selected, %s that is typed digit by digit becomes %s', (region, digits, number) => {
  const country = countryPhoneFormats.find(({ regionCode }) => regionCode === region);
  // Appends to the formatted text, as typing at the end of the field does, so each step adds
  // exactly one digit.
  const typeDigit = (shown: string, digit: string) =>
    formatNationalNumber(shown + digit, shown, country);
  const shown = [...digits].reduce(typeDigit, '');
  // For Kazakhstan, the eleventh digit leaves open whether the first 7 is the calling code. All
  // eleven digits stay, which is too many for a complete number.
  expect(isCompleteNumber(shown, country) ? shown : undefined).toBe(number);
});

test('a number that is typed before its country is chosen keeps all digits', () => {
  const typeDigit = (shown: string, digit: string) =>
    formatNationalNumber(shown + digit, shown, states);
  // The eleventh digit is one too many for the United States. It is kept because the number begins
  // with a 0, which hints at another country.
  const shown = [...'06641234567'].reduce(typeDigit, '');
  expect(isCompleteNumber(shown, states)).toBe(false);
  // The empty previous text makes the whole number count as added, so it is read afresh: the 0
  // goes and the ten digits left are within Austria's 9 to 11.
  expect(formatNationalNumber(shown, '', austria)).toBe('664 1234567');
});

test('a calling code that is typed selects its country', async () => {
  await show(<Phone start={states} />);
  // Only the last text contains a whole calling code of the list. Until then the selection stays
  // and the field keeps the text as typed.
  for (const text of ['+', '+3', '+35', '+358']) await type(screen.getByLabelText('Phone'), text);
  // The field is empty because the code has moved out of the number and is shown beside it.
  screen.getByDisplayValue('');
  screen.getByText('+358', { includeHiddenElements: true } as object);
});
