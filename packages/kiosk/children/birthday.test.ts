/*
 * Checks the limits of findBirthdayProblem with one text for each case.
 */
import { toNumericDay } from '~/kit/dates';

import { findBirthdayProblem } from './birthday';

/**
 * Both days come from the clock, as the latest allowed birthday moves with it.
 */
const today = toNumericDay(new Date());
const tomorrow = toNumericDay(Date.now() + 86_400_000);

// The first day of 1900 is itself refused; the second is the earliest one accepted.
test.each([
  ['', 'textRequiredBirthday'],
  ['03/07/20', 'textBirthDateInvalid'],
  ['01/01/1900', 'impossible'],
  ['01/02/1900', undefined],
  ['02/29/2023', 'impossible'],
  ['02/29/2024', undefined],
  [today, undefined],
  [tomorrow, 'textBirthDateCannotBeFuture'],
])('the birthday "%s": %s', (text, problem) => expect(findBirthdayProblem(text)).toBe(problem));
