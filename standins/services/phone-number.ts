import { HttpError } from './http/http-error.ts';

const northAmerican = /^\+1[2-9]\d{9}$/;
const international = /^\+[1-9]\d{6,14}$/;

/** Converts `{significant, country: {calling_code}}` to a string such as "+13035550142". */
export function readPhoneNumber(value: unknown): string {
  const { significant, country } = Object(value);
  const number = `${country?.calling_code}${significant}`;
  const isValid = (number.startsWith('+1') ? northAmerican : international).test(number);
  if (!isValid) throw new HttpError(400, 'invalid phone number');
  return number;
}
