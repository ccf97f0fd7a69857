import type { TFunction } from 'i18next';

import type { EventSession } from '~/service/EventsService';

const everyone = 'everyone';

export const getAdultSessions = (sessions: EventSession[] = []) =>
  sessions.filter(({ type }) => type === 'adult' || type === everyone);

export const getChildSessions = (sessions: EventSession[] = []) =>
  sessions.filter(({ type }) => type === 'child' || type === everyone);

/** Sessions for everybody are in both lists. */
export const useSessionTypes = (sessions?: EventSession[]) => ({
  adultSessions: getAdultSessions(sessions),
  childSessions: getChildSessions(sessions),
});

const grades = [
  ...['Pre-K', 'K', '1st', '2nd', '3rd'],
  ...['4th', '5th', '6th', '7th', '8th', '9th', '10th', '11th', '12th'],
];

/** The name of a session's `min_grade` or `max_grade`, which count from 1. */
export const getGradeOrdinal = (grade: number) => grades[grade - 1] ?? '';

/** In years, for ages in months. The last month of a year counts: 36 to 71 is "Ages 3 - 5". */
const toYears = (months: number) => Math.round(months / 12);

/** For whom a session is, such as "Ages 3 - 5". Empty if it is for everybody. */
export function describeAudience(session: EventSession, t: TFunction<'check-in'>) {
  const { suggestion_type, min_age = 0, max_age = 0, min_grade = 0, max_grade = 0 } = session;
  if (suggestion_type === 'age')
    return t('textAges', { min: toYears(min_age), max: toYears(max_age - 11) });
  if (suggestion_type === 'grade')
    return t('textGrades', { min: getGradeOrdinal(min_grade), max: getGradeOrdinal(max_grade) });
  return '';
}

const types = ['age', 'grade'];

function rankOf({ suggestion_type = 'none', min_age = 0, min_grade = 0 }: EventSession) {
  const rank = types.indexOf(suggestion_type);
  return [rank < 0 ? types.length : rank, [min_age, min_grade, 0].at(rank) ?? 0];
}

/** By age, then by grade, each from the youngest, then all others. */
export const sortSessions = (sessions: EventSession[]) =>
  [...sessions].sort((one, other) => {
    const [type, start] = rankOf(one);
    const [otherType, otherStart] = rankOf(other);
    return type - otherType || start - otherStart;
  });

/** How many people are in these sessions now. */
export const countPresent = (sessions: EventSession[] = []) =>
  sessions.reduce((total, { active_check_in_count = 0 }) => total + active_check_in_count, 0);
