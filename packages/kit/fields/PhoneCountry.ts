import type { MaskArray } from 'react-native-mask-input';

import { addedText } from './addedText';

/** One country of the phone field. */
export interface PhoneCountry {
  /** two letters, such as "US" */
  regionCode: string;
  /** in English */
  name: string;
  /** such as "+1"; countries can share one */
  callingCode: string;
  /** an emoji */
  flag: string;
  /** of a national number, with an "X" for each digit */
  format: string;
  /** how many digits a national number has */
  length: number;
}

/** For the masked inputs and `formatWithMask` of react-native-mask-input. */
export const createMaskFromFormat = (format?: string): MaskArray =>
  [...(format ?? '')].map(character => (character === 'X' ? /\d/ : character));

const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * Takes the calling code of the selected country off a number that was pasted or filled in. Which
 * country another code belongs to can't be told, since countries share codes.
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
