import { noonOf } from '~/kit/dates';

/** Midnight on the device, of a day such as "03/07/2015". */
const midnightOf = (text: string) => noonOf(text).startOf('day');

/** For the people service, such as "2015-03-07T00:00:00-08:00". */
export const toBirthDate = (text: string) => midnightOf(text).locale('en').format();

const firstDay = '01/01/1900';
const { length } = firstDay;

/**
 * What is wrong with a birthday, as the name of a text, or "impossible" for a day that doesn't exist.
 * Undefined for a day from 1900 until today.
 */
export function findBirthdayProblem(text: string) {
  if (!text) return 'textRequiredBirthday';
  if (text.length < length) return 'textBirthDateInvalid';
  const day = midnightOf(text);
  if (!day.isValid() || !day.isAfter(midnightOf(firstDay))) return 'impossible';
  return day.isAfter() ? 'textBirthDateCannotBeFuture' : undefined;
}
