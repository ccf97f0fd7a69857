import { useState } from 'react';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { useHouseholdMembers } from '~/checkIn/households';
import { useSessionTypes } from '~/checkIn/sessions';
import type { EventSession } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';

import { getPeopleAtEvent, type HouseholdData } from './useHousehold';

interface Choice {
  session: EventSession;
  /** The age and grade for which the session was chosen. Absent for somebody who is being added. */
  fitsFor?: string;
}

const describe = ({ date_of_birth, academic_grade }: PeopleProfile) =>
  `${date_of_birth} ${academic_grade?.name}`;

/**
 * Who checks in, and to which session. All of it follows from the latest data of the household: whoever
 * has left it or is checked in by now isn't selected, and a child with another age or grade gets another
 * suggestion.
 */
export function useChoices({ household, sessions, checkIns, suggestions }: HouseholdData) {
  const { children } = useHouseholdMembers(household);
  const { adultSessions, childSessions } = useSessionTypes(sessions);
  const [selectedIds, setSelectedIds] = useState<string[]>([]);
  const [choices, setChoices] = useState<Partial<Record<string, Choice>>>({});

  const getCheckIn = (profile: PeopleProfile) => {
    const id = endUserIdOf(profile);
    return id ? checkIns.find(checkIn => endUserIdOf(checkIn) === id) : undefined;
  };
  const people = getPeopleAtEvent(household, sessions).filter(profile => !getCheckIn(profile));
  const selected = selectedIds.flatMap(id => people.find(profile => profile.id === id) ?? []);

  const getSessions = ({ id }: PeopleProfile) =>
    children.some(child => child.id === id) ? childSessions : adultSessions;

  function getSession(profile: PeopleProfile) {
    const fitting = getSessions(profile);
    if (fitting.length === 1) return fitting[0];
    const { session, fitsFor = describe(profile) } = choices[profile.id] ?? {};
    return session && fitsFor === describe(profile) ? session : suggestions[profile.id];
  }

  const chooseSession = (id: string, session: EventSession, profile?: PeopleProfile) =>
    setChoices(current => ({
      ...current,
      [id]: { session, fitsFor: profile && describe(profile) },
    }));

  return {
    getCheckIn,
    /** In the order in which they were selected. */
    selected,
    select(profile: PeopleProfile) {
      const { id } = profile;
      setSelectedIds(current => [...current.filter(other => other !== id), id]);
      // the next load may come without its suggestion
      const session = getSession(profile);
      if (session) chooseSession(id, session, profile);
    },
    /** Replaces all that was chosen before. */
    selectOnly(people: { profile: PeopleProfile; session: EventSession }[]) {
      setSelectedIds(people.map(({ profile }) => profile.id));
      setChoices(
        Object.fromEntries(
          people.map(({ profile, session }) => [
            profile.id,
            { session, fitsFor: describe(profile) },
          ]),
        ),
      );
    },
    deselect: ({ id }: PeopleProfile) =>
      setSelectedIds(current => current.filter(other => other !== id)),
    /** The sessions from which somebody can choose. */
    getSessions,
    getSession,
    chooseSession,
  };
}

export type Choices = ReturnType<typeof useChoices>;
