import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { getAllChildrenProfiles, getAdultProfiles } from '~/checkIn/households';
import { getAdultSessions, getChildSessions } from '~/checkIn/sessions';
import { suggestSessions } from '~/checkIn/suggestSessions';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';
import type { CheckIn } from '~/service/CheckInService';
import { type EventSession, EventsService } from '~/service/EventsService';
import { type PeopleHousehold, PeopleService } from '~/service/PeopleService';

import { toAttendees } from '../attendance/attendees';
import { isUnclear } from '../attendance/checkInOnce';
import { loadCurrentCheckIns } from '../attendance/loadCurrentCheckIns';
import { useKioskLoad } from '../useKioskLoad';
import type { KioskRead } from '../withKioskToken';

/** A household at an event. */
export interface HouseholdData {
  eventId: string;
  /** With its members and guests. */
  household: PeopleHousehold;
  /** All sessions of the event. */
  sessions: EventSession[];
  /** Of those who are there now. */
  checkIns: CheckIn[];
  /** What the service suggests to the others, by the ids of their profiles. */
  suggestions: Partial<Record<string, EventSession>>;
}

/**
 * Loads everything for the check-in of a household, in three rounds of requests. After a change of the
 * household, write `invalidates: ['household']`: the old data stay until all of the new ones are there.
 */
export function useHousehold(householdId?: string, eventId?: string) {
  const { appKey, orgKey } = useShellContext().app;
  return useKioskLoad(
    householdId && eventId && ['household', householdId, eventId, appKey, orgKey],
    async (read, id, eventId, appKey, orgKey): Promise<HouseholdData | undefined> => {
      const [household, sessions] = await Promise.all([
        loadHousehold(read, id),
        loadSessions(read, appKey, eventId),
      ]);
      if (!household?.id || !sessions?.length) return undefined;

      const people = getPeopleAtEvent(household, sessions);
      const ids = people.flatMap(profile => endUserIdOf(profile) ?? []);
      const current = await loadCurrentCheckIns(read, { orgKey, eventId }, ids);
      // whose check-in got no response has no label yet, and can try again
      const checkIns = toAttendees(current.filter(checkIn => !isUnclear(eventId, checkIn)));
      const present = checkIns.map(endUserIdOf);
      const missing = people.filter(profile => !present.includes(endUserIdOf(profile)));
      const suggestions = await suggestSoon(read, { appKey, eventId }, missing);
      return {
        eventId,
        household,
        sessions,
        checkIns,
        suggestions: Object.fromEntries(
          suggestions.map(({ profile, session }) => [profile.id, session]),
        ),
      };
    },
  );
}

/** People can choose a session themselves, so nobody waits longer for a suggestion. */
const suggestionMs = 2500;

const suggestSoon: typeof suggestSessions = async (read, event, people) => {
  const late = new AbortController();
  const suggestions = suggestSessions({ ...read, signal: late.signal }, event, people);
  await within(suggestionMs, suggestions);
  // what is still missing would hold up the check-in
  late.abort();
  return suggestions;
};

const loadHousehold = async (read: KioskRead, id: string) =>
  bodyOf(
    await PeopleService.GetHousehold({ ...read, id, includes: ['members', 'guest-profiles'] }),
  );

async function loadSessions(read: KioskRead, appKey: string, eventId: string) {
  const body = bodyOf(
    await EventsService.GetSessions({
      ...read,
      includes: ['event'],
      filters: [
        ['app_key', appKey],
        ['event.id', eventId],
      ],
    }),
  );
  return body?._embedded?.sessions;
}

/** The people for whom the event has sessions. Those for everyone also count. */
export const getPeopleAtEvent = (household: PeopleHousehold, sessions: EventSession[]) => [
  ...(getAdultSessions(sessions).length ? getAdultProfiles(household) : []),
  ...(getChildSessions(sessions).length ? getAllChildrenProfiles(household) : []),
];
