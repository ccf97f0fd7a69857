export const digitsOf = (text: string) => text.replace(/\D/g, '');

/** How many characters at the start and at the end of a text are the same after a change. */
function findUnchanged(before: string, after: string) {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return { start, end };
}

/** The text that was typed or pasted into `before` to get `after`. Empty after a deletion. */
export function addedText(before: string, after: string) {
  const { start, end } = findUnchanged(before, after);
  return after.slice(start, after.length - end);
}

/**
 * Deletes the digit before a separator instead of the separator. For fields that write the separators:
 * they would write it again, so that Backspace had no effect.
 */
export function deleteDigitBefore(before: string, after: string) {
  const { start } = findUnchanged(before, after);
  return before.slice(0, start).replace(/\d(\D*)$/, '$1') + before.slice(start);
}
