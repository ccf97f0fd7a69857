import type { TFunction } from 'i18next';

import { dateFormatter, inZone } from '~/kit/dates';
import { dateFormatRange, getDateRangeParts } from '~/kit/dates/range';
import type { Assignment } from '~/service/AssignmentsService';

export const STATUS_CONFIRMED = 'confirmed';
export const STATUS_DENIED = 'denied';

export type Answer = typeof STATUS_CONFIRMED | typeof STATUS_DENIED;

export interface AssignmentRow {
  id: string;
  status: Assignment['confirmation_status'];
  /** The URL of the event's picture. */
  image?: string;
  eventTitle: string;
  /** ISO 8601. */
  startAt: string;
  /** The team and the position, after the name of another member of the household. */
  subtitle: string;
  /** The time of the event, or its days if it has several. */
  secondarySubtitle: string;
  /** The day and the time of the event. */
  formattedDate: string;
}

export interface AssignmentSection {
  /** The day. */
  sectionHeader: string;
  data: AssignmentRow[];
}

function formatDay(startAt: string, t: TFunction<'schedule'>) {
  const start = inZone(startAt);
  const today = inZone(Date.now());
  if (start.isSame(today, 'day')) return t('today');
  if (start.isSame(today.clone().add(1, 'day'), 'day')) return t('tomorrow');
  return dateFormatter(start, start.isSame(today, 'year') ? 'dddd, MMMM D' : 'dddd, MMMM D, YYYY');
}

/**
 * Groups the assignments by day, in the order of the service. `userId` is that of the signed-in user:
 * assignments of other people in the household begin with their names.
 */
export function toAssignmentSections(
  assignments: readonly Assignment[],
  userId: string | undefined,
  t: TFunction<'schedule'>,
): AssignmentSection[] {
  const sections = new Map<string, AssignmentRow[]>();
  for (const { id, confirmation_status: status, team, position, _embedded } of assignments) {
    const event = _embedded?.['zedoz-event'];
    if (!event) continue;
    const { profile } = _embedded;
    const isOwn = Boolean(userId) && profile?._embedded?.['end-user']?.id === userId;
    const range = { startDate: event.start_at, endDate: event.end_at };
    const { dateString, timeString } = getDateRangeParts(range);
    const day = formatDay(event.start_at, t);
    if (!sections.has(day)) sections.set(day, []);
    sections.get(day)!.push({
      id,
      status,
      image: event._links?.image?.href,
      eventTitle: event.title,
      startAt: event.start_at,
      subtitle: [!isOwn && profile?.first_name, team, position].filter(Boolean).join(' • '),
      secondarySubtitle: timeString ?? dateString,
      formattedDate: dateFormatRange(range),
    });
  }
  return Array.from(sections, ([sectionHeader, data]) => ({ sectionHeader, data }));
}
