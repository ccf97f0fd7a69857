/*
 * Draws one event as a hub row whose subtitle joins its time and, when sessions are given, the
 * number of people present. Passing sessions also cuts the time down to the hours.
 */
import { useTranslation } from 'react-i18next';

import { countPresent } from '~/checkIn/sessions';
import { dateFormatRange } from '~/kit/dates/range';
import { KitEventIcon } from '~/kit/KitComponents';
import type { CheckInEvent, EventSession } from '~/service/EventsService';

import { HubRow } from '../staff/hub/HubRow';

interface EventRowProps {
  event: CheckInEvent;
  /** Shows how many people are there. Without sessions, the row shows the day. */
  sessions?: EventSession[];
  bottomBorder?: boolean;
  onPress?(): void;
}

export function EventRow({ event, sessions, ...row }: EventRowProps) {
  const { t } = useTranslation('check-in');
  const time = dateFormatRange({
    startDate: event.start_at,
    endDate: event.end_at,
    timezone: event.timezone,
    allDay: event.all_day,
    timeOnly: Boolean(sessions),
  });
  // An empty array is truthy, so an event without sessions still gets a total. An absent prop
  // leaves it undefined, and the filter below then drops the bullet as well.
  const total = sessions && t('textCheckedInTotal', { total: countPresent(sessions) });
  return (
    <HubRow
      {...row}
      icon="event"
      image={<KitEventIcon event={event} />}
      title={event.title}
      subtitle={[time, total].filter(Boolean).join(' • ')}
    />
  );
}
