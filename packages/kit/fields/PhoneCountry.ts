import type { MaskArray } from 'react-native-mask-input';

import { addedText } from './addedText';

export interface PhoneCountry {
  /** two letters, such as "US" */
  regionCode: string;
  /** in English */
  name: string;
  /** such as "+1"; countries can share one */
  callingCode: string;
  /** an emoji */
  flag: string;
  /** of a national number, such as "(XXX) XXX-XXXX" */
  format: string;
  /** how many digits a national number has */
  length: number;
}

/** Turns a format such as "XX XXX" into a mask for react-native-mask-input. */
export const createMaskFromFormat = (format?: string): MaskArray =>
  [...(format ?? '')].map(character => (character === 'X' ? /\d/ : character));

const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * Removes the selected country's calling code from a number that was pasted or autofilled. Other
 * codes stay: several countries can share a code, so it doesn't tell the country.
 */
export function withoutCallingCode(text: string, before: string, country?: PhoneCountry) {
  const isTyped = addedText(before, text).length < 2;
  if (isTyped || !country) return text;

  const start = text.lastIndexOf('+');
  const digits = digitsOf(text.slice(Math.max(start, 0)));
  const code = digitsOf(country.callingCode);
  const hasCode = digits.startsWith(code) && (start >= 0 || digits.length > country.length);
  return hasCode ? digits.slice(code.length) : digits;
}
