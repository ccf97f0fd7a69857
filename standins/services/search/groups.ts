/*
 * Finds the public groups of one app that pass the filters in the request's `fq` parameter. Each
 * candidate starts as a chat channel; its group resource supplies type, frequency and meeting
 * time, and its address comes from two further lists. Different filters must all pass, while
 * several values within one filter are alternatives. The entries come back unranked.
 */
import { groupIdOf } from '../groups/channels.ts';
import { groupResource } from '../groups/groups.ts';
import { embedOnly } from '../http/collection.ts';
import { ownerFor } from '../network.ts';
import type { Domain } from './domain.ts';

interface Filter {
  app_key?: string;
  group_type?: string | string[];
  location?: { city?: string; state?: string }[];
  frequency?: string | string[];
  day_of_week?: string | string[];
  time_of_day?: { range_start: string; range_end: string }[];
}

/** Whether a value is among the wanted ones. Without any, all values are. */
const isWanted = (wanted: string | string[] | undefined, value: unknown) =>
  !wanted?.length || [wanted].flat().some(one => one === value);

/** The public groups of an app. Guests see them without their members. */
export const groups: Domain = (data, scope, request) => {
  const filter = scope.filter as Filter;
  const all = request.chat.groups.channels;
  const owner = ownerFor(filter.app_key ?? '', all, data);
  const channels = all.filter(({ app_key, is_public }) => is_public && app_key === owner);
  return channels.flatMap(channel => {
    const id = groupIdOf(channel);
    // A channel without a group id adds nothing, as `flatMap` drops the empty list.
    if (!id) return [];
    const group = embedOnly(groupResource(request, id), 'calendar,image,location,type') as any;
    const place = data
      .list<{ group?: string; address: string }>('group-locations')
      .find(location => location.group === id);
    // A group without a location has no address, so it fails a filter that names a city, but
    // passes if no location is asked for.
    const address = place && data.find<any>('group-addresses', place.address);
    const { frequency, day_of_week, time_of_day, timezone } = group;
    // The `+` turns the bounds into numbers. A range includes its start but not its end: 1700 to
    // 2359 lets 1700 in and keeps 2359 out.
    const isFound =
      isWanted(filter.group_type, group._embedded.type?.name) &&
      isWanted(filter.frequency, frequency) &&
      isWanted(filter.day_of_week, day_of_week) &&
      (!filter.time_of_day ||
        filter.time_of_day.some(
          range => time_of_day >= +range.range_start && time_of_day < +range.range_end,
        )) &&
      (!filter.location ||
        filter.location.some(
          ({ city, state }) => city === address?.city && (!state || state === address?.state),
        ));
    if (!isFound) return [];
    const { name, description } = group;
    return {
      type: 'group',
      id,
      fields: { name, description },
      details: { frequency, day_of_week, time_of_day, timezone },
      embedded: ['groups', { ...group, id }],
    };
  });
};
