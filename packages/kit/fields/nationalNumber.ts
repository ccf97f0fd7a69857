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
  // numbers can begin with an 8, too, so only an additional digit shows that it is the prefix
  '+7': /^8(?=\d{10})/,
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

/**
 * Removes the selected country's calling code from a number that was pasted or autofilled. Other
 * calling codes stay, because several countries can share one.
 */
function withoutCallingCode(text: string, country: PhoneCountry) {
  const start = text.lastIndexOf('+');
  const digits = digitsOf(text.slice(Math.max(start, 0)));
  const code = digitsOf(country.callingCode);
  const hasCode = digits.startsWith(code) && (start >= 0 || digits.length > country.length);
  return hasCode ? digits.slice(code.length) : digits;
}

/** The digits of a changed number, without the calling code and the national prefix. */
function readDigits(text: string, added: string, country?: PhoneCountry) {
  if (!country || !added) return digitsOf(text);
  const digits = added.length > 1 ? withoutCallingCode(text, country) : digitsOf(text);
  return digits.replace(prefixes[country.callingCode] ?? usualPrefix, '');
}

/** Many people write "00" for the "+" of a calling code. */
const withPlus = (text: string, added: string) =>
  text === '00' || added.length > 1 ? text.replace(/^\s*00/, '+') : text;

const defaultFormat = 'X'.repeat(15);

/**
 * What a phone field shows after a change. For the United Kingdom, "07911123456" and
 * "+44 (0)7911 123456" become "7911 123456".
 */
export function formatNationalNumber(entered: string, before: string, country?: PhoneCountry) {
  const added = addedText(before, entered);
  const text = withPlus(entered, added);
  // a calling code that is typed disappears when it is complete: the country is beside the field
  if (text.startsWith('+') && country?.callingCode.startsWith(text))
    return text === country.callingCode ? '' : text;

  const digits = readDigits(text, added, country);
  const mask = createMaskFromFormat(country?.format ?? defaultFormat);
  const { masked } = formatWithMask({ text: digits, mask });

  const isUnchanged = masked === before && text.length < before.length;
  if (isUnchanged)
    return formatWithMask({ text: digitsOf(deleteDigitBefore(before, text)), mask }).masked;
  // a typed digit must not push out the last one
  const isRefused = added.length === 1 && digitsOf(masked).length < digits.length;
  return isRefused ? before : masked;
}
