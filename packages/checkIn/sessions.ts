import type { EventSession } from '~/service/EventsService';

/** Sessions for everybody are in both lists. */
export const useSessionTypes = (sessions: EventSession[] = []) => ({
  adultSessions: sessions.filter(({ type }) => type === 'adult' || type === 'everyone'),
  childSessions: sessions.filter(({ type }) => type === 'child' || type === 'everyone'),
});

const grades = [
  ...['Pre-K', 'K', '1st', '2nd', '3rd'],
  ...['4th', '5th', '6th', '7th', '8th', '9th', '10th', '11th', '12th'],
];

/** The name of a session's `min_grade` or `max_grade`, which count from 1. */
export const getGradeOrdinal = (grade: number) => grades[grade - 1] ?? '';
