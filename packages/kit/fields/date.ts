import { addedText, deleteDigitBefore, digitsOf } from './textChanges';

/** Adds leading zeros that people leave out: "3/5/1990" becomes "03/05/1990". */
const addZeros = (text: string, added: string) =>
  (added.includes('/') ? text.replace(/(^|\/)([1-9])(?=\/)/g, '$10$2') : text)
    .replace(/^[2-9]/, '0$&')
    .replace(/^(\d\d\/?)([4-9])/, '$10$2');

/** The last month, day and year. */
const largest = ['12', '31', '9999'];

/** Shortens a month, day or year to the digits that are possible. */
function limit(part: string, index: number) {
  const { length } = largest[index];
  const digits = part.slice(0, length);
  return digits.length === length && (digits > largest[index] || !Number(digits))
    ? digits[0]
    : digits;
}

/**
 * What a date field shows after a change: month, day and year, such as "12/31/1990". A change of one
 * of them leaves the others as they are.
 */
export function formatDate(entered: string, before: string): string {
  const text = entered
    .replace(/^\s*(\d{4})\D(\d\d?)\D(\d\d?)\s*$/, '$2/$3/$1') // "1990-05-03" can only be pasted
    .replace(/[-. ]/g, '/'); // many people write "3-5-1990"
  const added = addedText(before, text);
  if (!added) {
    const isSlashDeleted = text.length < before.length && digitsOf(text) === digitsOf(before);
    const isAtEnd = before.startsWith(text);
    return isSlashDeleted && !isAtEnd ? deleteDigitBefore(before, text) : text;
  }

  const parts = addZeros(text, added).split('/').map(digitsOf);
  for (const index of [0, 1]) {
    // people needn't type the slash
    if (parts[index]?.length > 2 && !parts[index + 1]) parts[index + 1] = parts[index].slice(2);
  }
  const shown = parts.slice(0, largest.length).map(limit).join('/');
  const isRefused = added.length === 1 && digitsOf(shown).length < digitsOf(text).length;
  return isRefused ? before : shown;
}
