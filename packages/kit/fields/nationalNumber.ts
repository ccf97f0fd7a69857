import { formatWithMask } from 'react-native-mask-input';

import { createMaskFromFormat, type PhoneCountry } from './PhoneCountry';
import { addedText, deleteDigitBefore, digitsOf } from './textChanges';

const none = /(?!)/;

/**
 * What people dial before a number in their own country. It is not part of the international number.
 * Most countries have a 0. The keys are calling codes.
 */
const prefixes: Record<string, RegExp> = {
  '+1': /^1(?=\d)/,
  '+36': /^06/,
  '+375': /^80/,
  // numbers can begin with an 8, too, so only an additional digit shows that it is the prefix. The same
  // goes for a 7 before a Russian number, which is the calling code.
  '+7': /^(8|7(?=9))(?=\d{10})/,
  '+370': /^(0(?=\d)|8(?=\d{8}))/,
  '+993': /^8(?=\d{8})/,
  // the 0 belongs to the number
  '+39': none,
  '+225': none,
  '+226': none,
  '+229': none,
  '+242': none,
  '+378': none,
};
const usualPrefix = /^0(?=\d)/;

const defaultFormat = 'X'.repeat(15);

/** Whether numbers of a country can have so many digits. */
const isLengthOf = (country: PhoneCountry, digits: string) =>
  digits.length >= (country.minLength ?? country.length) && digits.length <= country.length;

/** Whether the text of a phone field is a whole number of the selected country. */
export const isCompleteNumber = (text: string, country?: PhoneCountry) =>
  Boolean(country) && !text.includes('+') && isLengthOf(country!, digitsOf(text));

/** Whether the text of a phone field can't become a number of the selected country by typing on. */
export const isForeignNumber = (text: string, country?: PhoneCountry) => {
  const { length } = digitsOf(text);
  // a calling code has three digits at most
  return length > (text.includes('+') ? 3 : (country?.length ?? defaultFormat.length));
};

/** The digits after the last "+", or undefined if there is none. */
const afterPlus = (text: string) =>
  text.includes('+') ? digitsOf(text.slice(text.lastIndexOf('+'))) : undefined;

const hasCallingCode = (digits: string, { callingCode }: PhoneCountry) =>
  digits.startsWith(digitsOf(callingCode));

/**
 * Whether a typed digit too many leaves open what the first one is. In Kazakhstan it can be the calling
 * code, or the number begins with a 7 and the last digit is a mistake.
 */
const isCodeAmbiguous = ({ callingCode }: PhoneCountry) => callingCode === '+7';

/** The largest of the countries that share a calling code, where the list has a smaller one first. */
const largest = ['US', 'CA', 'GB', 'FI', 'RU', 'RE', 'CW'];

/** The country of a number that begins with "+": if possible, the selected one. */
export function findCountryOf(text: string, countries: PhoneCountry[], selected?: PhoneCountry) {
  const digits = afterPlus(text);
  if (!digits) return selected;
  if (selected && hasCallingCode(digits, selected)) return selected;
  const found = countries.filter(country => hasCallingCode(digits, country));
  const regionCode = largest.find(code => found.some(country => country.regionCode === code));
  return found.find(country => country.regionCode === regionCode) ?? found[0] ?? selected;
}

/**
 * The digits of a number in its own country, without the calling code and the national prefix.
 * Undefined if the number has another country's calling code.
 */
function readDigits(text: string, added: string, country?: PhoneCountry) {
  const international = afterPlus(text);
  if (!country) return international === undefined ? digitsOf(text) : undefined;
  const withoutCode = (digits: string) =>
    digits
      .slice(country.callingCode.length - 1)
      .replace(prefixes[country.callingCode] ?? usualPrefix, '');
  if (international !== undefined)
    return hasCallingCode(international, country) ? withoutCode(international) : undefined;

  const digits = digitsOf(text);
  if (!added) return digits;
  // many people enter the calling code without a plus
  if (hasCallingCode(digits, country) && (added.length > 1 || !isCodeAmbiguous(country))) {
    const rest = withoutCode(digits);
    const isTooLong = digits.length > country.length && added.length === 1;
    if (isTooLong || isLengthOf(country, rest)) return rest;
  }
  return digits.replace(prefixes[country.callingCode] ?? usualPrefix, '');
}

/** Many people write "00" for the "+" of a calling code. The format may have added a bracket. */
function withPlus(text: string, added: string) {
  if (added && digitsOf(text) === '00') return '+';
  return added.length > 1 ? text.replace(/^\s*00/, '+') : text;
}

/**
 * What a phone field shows after a change. For the United Kingdom, "07911123456" and
 * "+44 (0)7911 123456" become "7911 123456". A number of another country and one that is too long stay
 * as they are: without some of its digits, it would be somebody else's.
 */
export function formatNationalNumber(entered: string, before: string, country?: PhoneCountry) {
  const added = addedText(before, entered);
  const text = withPlus(entered, added);
  const digits = readDigits(text, added, country);
  if (digits === undefined) return text;

  const format = country?.format ?? defaultFormat;
  const mask = createMaskFromFormat(format);
  const { masked } = formatWithMask({ text: digits, mask });
  // a typed digit must not push out the last one
  if (digitsOf(masked).length < digits.length) {
    // a 0 is probably the prefix of another country, which the user has yet to choose
    const isForeign = digits.startsWith('0') || (country && hasCallingCode(digits, country));
    const isMistake = added.length === 1 && !isForeign;
    return isMistake ? before : text;
  }

  const isUnchanged = masked === before && text.length < before.length;
  return isUnchanged
    ? formatWithMask({ text: digitsOf(deleteDigitBefore(before, text)), mask }).masked
    : masked;
}
