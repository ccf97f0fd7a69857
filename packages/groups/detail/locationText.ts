import type { GroupLocation } from '../groupRecords';

/** Some older records hold the word. */
const isThere = (text?: string) => Boolean(text) && text !== 'undefined';

function getTown({ _embedded }: GroupLocation) {
  const { city, state } = _embedded?.address ?? {};
  return [city, state].filter(isThere).join(', ');
}

/** Only members see the street where a group meets. */
export function getLocationText(location: GroupLocation, isMember: boolean) {
  const { title, _embedded } = location;
  const street = _embedded?.address?.street;
  const place = isMember && isThere(street) ? street : getTown(location);
  return [title, place].filter(isThere).join(' • ');
}

/** For lists of groups, where only members see the name of the place. */
export const formatLocation = (location: GroupLocation, isMember: boolean) =>
  [isMember ? location.title : '', getTown(location)].filter(isThere).join(' • ');
