import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { getFilteredCheckIns } from '~/checkIn/getFilteredCheckIns';
import {
  getAdultProfiles,
  getChildGuestProfiles,
  getChildMemberProfiles,
} from '~/checkIn/households';
import type { PreCheckSelection } from '~/checkIn/preCheckPass';
import { getAdultSessions, getChildSessions } from '~/checkIn/sessions';
import type { CheckIn } from '~/service/CheckInService';
import type { CheckInEvent, EventSession } from '~/service/EventsService';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

export const toSelection = (profile: PeopleProfile, session: EventSession): PreCheckSelection => ({
  'end-user.id': endUserIdOf(profile) ?? '',
  'session.id': session.id,
  'session.title': session.title,
});

export const findSelection = (selections: PreCheckSelection[], profile: PeopleProfile) =>
  selections.find(selection => selection['end-user.id'] === endUserIdOf(profile));

/** The selections with a new one for its person, who may have had another. */
export function withSelection(selections: PreCheckSelection[], added: PreCheckSelection) {
  const isSame = (other: PreCheckSelection) => other['end-user.id'] === added['end-user.id'];
  return selections.some(isSame)
    ? selections.map(other => (isSame(other) ? added : other))
    : [...selections, added];
}

/** Whom an event has sessions for, in groups. Sessions for everybody suit adults and children. */
export function getGroups(household: PeopleHousehold, event: CheckInEvent) {
  const sessions = event._embedded?.sessions ?? [];
  const adultSessions = getAdultSessions(sessions);
  const childSessions = getChildSessions(sessions);
  const groups = [
    { name: 'adults', people: getAdultProfiles(household), sessions: adultSessions },
    { name: 'children', people: getChildMemberProfiles(household), sessions: childSessions },
    { name: 'guests', people: getChildGuestProfiles(household), sessions: childSessions },
  ] as const;
  return groups.filter(({ people, sessions }) => people.length && sessions.length);
}

const seriesOf = (event?: { _embedded?: { 'repeating-event'?: { id: string } } }) =>
  event?._embedded?.['repeating-event']?.id;

/** Events without a series have none in common. */
const isSameSeries = (...[one, other]: Parameters<typeof seriesOf>[0][]) =>
  seriesOf(one) !== undefined && seriesOf(one) === seriesOf(other);

/** The event that somebody has chosen, or else the one that follows from their last check-in. */
export function selectEvent(events: CheckInEvent[], checkIns: CheckIn[], chosenId?: string | null) {
  const chosen = events.find(({ id }) => id === chosenId);
  if (chosen) return chosen;
  const last = checkIns.at(0)?._embedded?.event;
  if (!last) return events.length === 1 ? events[0] : undefined;
  return events.find(({ id }) => id === last.id) ?? events.find(event => isSameSeries(event, last));
}

/** Who is at the event now, and who came to the same event on another day. */
export function splitCheckIns(checkIns: CheckIn[], event: CheckInEvent) {
  const isHere = ({ _embedded }: CheckIn) => _embedded?.event?.id === event.id;
  const current = checkIns.filter(isHere);
  const { filteredCheckIns } = getFilteredCheckIns(
    current.filter(({ action_type }) => action_type === 'check-in'),
    current.filter(({ action_type }) => action_type === 'check-out'),
  );
  return {
    active: filteredCheckIns,
    previous: checkIns.filter(
      checkIn => !isHere(checkIn) && isSameSeries(event, checkIn._embedded?.event),
    ),
  };
}

interface Choice {
  household: PeopleHousehold;
  event: CheckInEvent;
  /** What the member has saved for this event. */
  saved: PreCheckSelection[];
  /** What the service suggests. */
  suggestions: PreCheckSelection[];
  /** The household's check-ins to the same event on other days. */
  previous: CheckIn[];
}

/**
 * Who comes, and to which session: the content of the pass. Until something is saved, these are the
 * people for whom the service has a suggestion, but only those who came last time, if anybody did.
 * Guests come only if somebody has chosen them.
 */
export function getSelections({ household, event, saved, suggestions, previous }: Choice) {
  const groups = getGroups(household, event);
  const members = groups.flatMap(({ name, people }) => (name === 'guests' ? [] : people));
  const wasThere = ({ id }: PeopleProfile) =>
    !previous.length ||
    previous.some(({ _embedded }) => _embedded?.['profile-snapshot']?.id === id);

  const people = saved.length ? groups.flatMap(({ people }) => people) : members.filter(wasThere);
  const sessionIds = event._embedded?.sessions?.map(({ id }) => id) ?? [];
  return people.flatMap(profile => {
    const selection = findSelection(saved.length ? saved : suggestions, profile);
    return selection && sessionIds.includes(selection['session.id'])
      ? [{ profile, selection }]
      : [];
  });
}
