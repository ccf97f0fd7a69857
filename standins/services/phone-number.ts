import { Refusal } from './http/refusal.ts';

const northAmerican = /^\+1[2-9]\d{9}$/;
const international = /^\+[1-9]\d{6,14}$/;

/** Reads `{significant, country: {calling_code}}` as one number, such as "+13035550142". */
export function readPhoneNumber(value: unknown): string {
  const { significant, country } = Object(value);
  const number = `${country?.calling_code}${significant}`;
  const isPossible = (number.startsWith('+1') ? northAmerican : international).test(number);
  if (!isPossible) throw new Refusal(400, 'invalid phone number');
  return number;
}
