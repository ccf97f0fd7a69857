import type { MaskArray } from 'react-native-mask-input';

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
  /** how many digits a national number has, or the longest ones */
  length: number;
  /** how many digits the shortest numbers have, where the lengths differ */
  minLength?: number;
}

/** Turns a format such as "XX XXX" into a mask for react-native-mask-input. */
export const createMaskFromFormat = (format?: string): MaskArray =>
  [...(format ?? '')].map(character => (character === 'X' ? /\d/ : character));
