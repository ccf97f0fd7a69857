/*
 * Turns a group of the services into a list item, with its type and size joined as the subtitle.
 * Missing embedded data leaves the fields that depend on it without a value.
 */
import i18n from '~/kit/i18n';
import { joinParts, type ListItem } from '~/kit/rows/ListItem';
import { createImageUrl } from '~/kit/utilities/images';

import { getGroupTypeDisplayName } from './groupSchedule';

interface Group {
  id?: string;
  name?: string;
  member_count?: number | null;
  scheduleTitle?: string;
  _embedded?: {
    image?: { id?: string; average_color_hex?: string };
    type?: { name?: string };
    location?: { id?: string };
  };
}

export function convertGroup(group: Group): ListItem {
  const { image, type, location } = group._embedded ?? {};
  // The count also selects the plural form: 1 gives "1 member", and a missing or null count gives
  // "0 members".
  const members = i18n.t('groups:membersWithCount', { count: group.member_count ?? 0 });
  return {
    type: 'group',
    id: group.id,
    title: group.name,
    subtitle: joinParts([getGroupTypeDisplayName(type?.name), members]),
    image: createImageUrl(image?.id),
    averageHexColor: image?.average_color_hex,
    scheduleTitle: group.scheduleTitle,
    locationId: location?.id,
  };
}
