import type { GroupAddress, GroupLocation } from '~/groups/groupRecords';
import {
  getFullDayName,
  getGroupTypeDisplayName,
  getLocalizedFrequence,
  getLocalizedTimeOfDay,
  groupFrequencies,
  timesOfDay,
  weekdays,
} from '~/listItems/groupSchedule';

export interface FilterOption {
  label: string;
  value: string;
  /** Only of a city. */
  address?: GroupAddress;
}

/** The filters of the search for groups, in the order in which people see them. */
export const groupFilters = [
  { key: 'groupType', title: 'filterOptionAllGroupTypes' },
  { key: 'groupLocations', title: 'filterOptionAllGroupLocations' },
  { key: 'timeOfDay', title: 'filterOptionTimeOfDay' },
  { key: 'frequency', title: 'filterOptionFrequency' },
  { key: 'dayOfWeek', title: 'filterOptionDayOfWeek' },
] as const;

export type GroupFilter = (typeof groupFilters)[number];
type FilterKey = GroupFilter['key'];

/** The options, or the chosen ones, of each filter. */
export type FilterOptions = Record<FilterKey, FilterOption[]>;

export const noFilters: FilterOptions = {
  groupType: [],
  groupLocations: [],
  timeOfDay: [],
  frequency: [],
  dayOfWeek: [],
};

/** A group that meets daily has no weekday. */
export const isOffered = ({ key }: GroupFilter, { frequency }: FilterOptions) =>
  key !== 'dayOfWeek' || !frequency.some(({ value }) => value === 'daily');

/** The number of filters with a choice. */
export const countFilters = (chosen: FilterOptions) =>
  Object.values(chosen).filter(options => options.length > 0).length;

export function toggle(chosen: FilterOptions, key: FilterKey, option: FilterOption): FilterOptions {
  const others = chosen[key].filter(({ value }) => value !== option.value);
  const isChosen = others.length < chosen[key].length;
  const next = { ...chosen, [key]: isChosen ? others : [...others, option] };
  const hasDays = isOffered(
    groupFilters.find(filter => filter.key === 'dayOfWeek')!,
    next,
  );
  return hasDays ? next : { ...next, dayOfWeek: [] };
}

const optionsOf = (values: readonly string[], getLabel: (value: string) => string | undefined) =>
  values.map(value => ({ value, label: getLabel(value) ?? value }));

export const groupTypeOptions = (names: string[]) => optionsOf(names, getGroupTypeDisplayName);

/** The options that are the same for every church. */
export const getScheduleOptions = () => ({
  timeOfDay: optionsOf(timesOfDay, getLocalizedTimeOfDay),
  frequency: optionsOf(groupFrequencies, getLocalizedFrequence),
  dayOfWeek: optionsOf(weekdays, getFullDayName),
});

/** The cities where groups meet, each with its number of groups. */
export function cityOptions(locations: GroupLocation[]): FilterOption[] {
  const cities = new Map<string, { address: GroupAddress; count: number }>();
  for (const { _embedded: { address, group } = {} } of locations) {
    if (!address?.city || !group) continue;
    const name = [address.city, address.state].filter(Boolean).join(', ');
    const { count = 0, ...known } = cities.get(name) ?? {};
    cities.set(name, { address, ...known, count: count + 1 });
  }
  return [...cities].map(([value, { address, count }]) => ({
    value,
    label: `${value} (${count})`,
    address,
  }));
}

/** From and until, as hours and minutes. */
const timeRanges: Record<string, [string, string]> = {
  morning: ['0000', '1200'],
  afternoon: ['1200', '1700'],
  evening: ['1700', '2359'],
};

/** The search service expects one value alone, and several as a list. */
const valuesOf = (options: FilterOption[]) =>
  options.length === 1 ? options[0].value : options.map(({ value }) => value);

/** What the search service understands, as JSON. */
export function buildGroupFilter(appKey: string, chosen: FilterOptions, timezone?: string) {
  const { groupType, groupLocations, frequency, dayOfWeek, timeOfDay } = chosen;
  return JSON.stringify({
    app_key: appKey,
    group_type: groupType.length ? valuesOf(groupType) : '',
    ...(groupLocations.length && {
      location: groupLocations.map(({ address }) => ({
        city: address?.city,
        state: address?.state,
      })),
    }),
    ...(frequency.length && { frequency: valuesOf(frequency) }),
    ...(dayOfWeek.length && { day_of_week: valuesOf(dayOfWeek) }),
    ...(timeOfDay.length && {
      time_of_day: timeOfDay.map(({ value }) => {
        const [range_start, range_end] = timeRanges[value];
        return { range_start, range_end };
      }),
      timezone,
    }),
  });
}
