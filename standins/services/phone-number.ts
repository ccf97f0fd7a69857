/*
 * Translates between phone numbers in two parts, as requests and records have them, and single
 * strings that start with "+". Reading validates the number; the way back relies on the country
 * stored for it.
 */
import { HttpError } from './http/http-error.ts';
import type { Person } from './people.ts';

export interface PhoneCountry {
  region_code: string;
  calling_code: string;
}

const northAmerican = /^\+1[2-9]\d{9}$/;
const international = /^\+[1-9]\d{6,14}$/;

/** Converts `{significant, country: {calling_code}}` to a string such as "+13035550142". */
export function readPhoneNumber(value: unknown): string {
  // `Object` turns `null` or `undefined` into an empty object, so a missing value fails the
  // patterns and gets the 400 instead of a `TypeError`.
  const { significant, country } = Object(value);
  const number = `${country?.calling_code}${significant}`;
  const isValid = (number.startsWith('+1') ? northAmerican : international).test(number);
  if (!isValid) throw new HttpError(400, 'invalid phone number');
  return number;
}

const unitedStates: PhoneCountry = { region_code: 'US', calling_code: '+1' };

/** The reverse of `readPhoneNumber`. */
export function phoneRecord({ phone_countries }: Person, number: string) {
  const country = phone_countries?.[number] ?? unitedStates;
  // Cutting "+1" off "+13035550142" leaves "3035550142".
  return { significant: number.slice(country.calling_code.length), country };
}
