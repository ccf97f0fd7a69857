import type { GroupLocation } from '../groupRecords';

/** Some older records hold the word. */
const isThere = (text?: string) => Boolean(text) && text !== 'undefined';

/** Only members see the street where a group meets. */
export function getLocationText({ title, _embedded }: GroupLocation, isMember: boolean) {
  const { street, city, state } = _embedded?.address ?? {};
  const town = [city, state].filter(isThere).join(', ');
  const place = isMember && isThere(street) ? street : town;
  return [title, place].filter(isThere).join(' • ');
}
