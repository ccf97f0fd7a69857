import { useUserLoad } from '~/auth/useUserLoad';
import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { getAllChildrenProfiles } from '~/checkIn/households';
import { dateFormats, dateFormatter } from '~/kit/dates';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';
import { toQueryTime } from '~/kit/utilities/toQueryTime';
import { CheckInService } from '~/service/CheckInService';
import { type CheckInEvent, EventsService } from '~/service/EventsService';
import { listOf } from '~/service/listOf';
import { type PeopleHousehold, PeopleService } from '~/service/PeopleService';
import type { ReadOptions } from '~/service/readResource';

import { getPeople } from './codeGroups';
import { selectEvent, splitCheckIns } from './selections';
import { useStoredItem } from './useStoredItem';

const hourMs = 3_600_000;

const isOpen = ({ _embedded }: CheckInEvent) =>
  Date.parse(_embedded?.sessions?.[0]?.check_in_end_at ?? '') > Date.now();

/** When parents pick up their children. Often the check-in has closed before. */
const isPickUpTime = ({ end_at }: CheckInEvent) => Date.parse(end_at ?? '') + hourMs > Date.now();

export const idsOf = (ids: (string | undefined)[]) => [...new Set(ids.filter(Boolean))].join(',');

/** If one of the loads fails, nobody sees their pass or their codes. */
const options = { retries: true };

/** The event to which the signed-in member can check in now, or at which their children still are. */
export function usePreCheckEvent() {
  const { app, user, tokens } = useShellContext();
  const { appKey, orgKey } = app;
  const isSignedIn = Boolean(tokens.user);

  const events = useUserLoad(
    isSignedIn && appKey && ['pre-check-events', appKey],
    loadEvents,
    options,
  );
  const profileId = user?.profile.id;
  const household = useUserLoad(
    isSignedIn && profileId && ['own-household', profileId],
    loadHousehold,
    options,
  );
  const currentEvents = events.data ?? [];
  const eventIds = idsOf(currentEvents.map(({ id }) => id));
  const seriesIds = idsOf(currentEvents.map(({ _embedded }) => _embedded?.['repeating-event']?.id));
  const guestIds = idsOf((household.data?._embedded?.['guest-profiles'] ?? []).map(endUserIdOf));
  const householdId = household.data?.id;
  const checkIns = useUserLoad(
    eventIds &&
      householdId && ['own-check-ins', orgKey, householdId, eventIds, seriesIds, guestIds],
    (read, orgKey, householdId, ...ids) => loadCheckIns(read, { orgKey, householdId }, ids),
    options,
  );

  const [chosenEventId, chooseEvent] = useStoredItem('selected-pre-check-event');
  const isReady = checkIns.data !== undefined && chosenEventId !== undefined;
  const children = getAllChildrenProfiles(household.data);
  /** Parents need their codes until they have picked up all of them. */
  const hasChildren = (event: CheckInEvent) =>
    getPeople(splitCheckIns(checkIns.data ?? [], event).active, children).length > 0;
  const shownEvents = currentEvents.filter(event => isOpen(event) || hasChildren(event));
  const event = isReady ? selectEvent(shownEvents, checkIns.data!, chosenEventId) : undefined;
  return {
    isReady,
    events: shownEvents,
    household: household.data,
    event,
    chooseEvent,
    /** `active` are those who are at the event now. */
    ...(event ? splitCheckIns(checkIns.data!, event) : { active: [], previous: [] }),
    reloadCheckIns: checkIns.reload,
    reload() {
      for (const load of [events, household, checkIns]) load.reload();
    },
  };
}

/** The events of the day to which people can check in, and those at which they may still be. */
async function loadEvents(read: ReadOptions, appKey: string) {
  const soon = toQueryTime(Date.now() + hourMs);
  const response = await EventsService.GetEvents({
    ...read,
    includes: ['sessions'],
    filters: [
      ['app_key', appKey],
      ['check_in_enabled', 'true'],
      ['status', 'published'],
      ['start_at', `<${soon}`],
      ['occurring_on_day', dateFormatter(new Date(), dateFormats.calendarDay)],
    ],
  });
  return listOf('events', response).filter(event => isOpen(event) || isPickUpTime(event));
}

/** Resolves with null for somebody who has no household. */
async function loadHousehold(
  read: ReadOptions,
  profileId: string,
): Promise<PeopleHousehold | null> {
  const profile = jsonOf(await PeopleService.GetProfile({ ...read, id: profileId }));
  const id = profile._embedded?.household?.id;
  if (!id) return null;
  return jsonOf(
    await PeopleService.GetHousehold({ ...read, id, includes: ['members,guest-profiles'] }),
  );
}

interface Household {
  orgKey: string;
  householdId: string;
}

/** The household's check-ins to the events, its guests' ones, and those to the same series. */
async function loadCheckIns(
  read: ReadOptions,
  { orgKey, householdId }: Household,
  [eventIds, seriesIds, guestIds]: string[],
) {
  const load = async (...filters: [string, string][]) => {
    // a filter without ids might find everybody
    if (filters.some(([, ids]) => !ids)) return [];
    const response = await CheckInService.GetCheckIns({
      ...read,
      filters: [['org_key', orgKey], ...filters, ['profile-snapshot.household.id', householdId]],
      sorts: ['-created_at'],
    });
    return listOf('check-ins', response);
  };
  const found = await Promise.all([
    load(['event.id', eventIds]),
    load(['event.id', eventIds], ['end-user.id', guestIds]),
    load(['repeating-event.id', seriesIds]),
  ]);
  return found.flat();
}
