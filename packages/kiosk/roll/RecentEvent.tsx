/*
 * Loads one published event by the id in the route and shows its row, a banner once it has ended,
 * and its rooms. Until there is an event, the status of the load takes the whole page.
 */
import { KitContainer, LoadStatus } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useRouter } from '~/kit/navigation/useRouter';
import { EventsService, withCheckInCounts } from '~/service/EventsService';

import { StaffPage } from '../staff/StaffPage';
import { useKioskLoad } from '../useKioskLoad';
import { useReloadOnFocus } from '../useReloadOnFocus';
import { EndedBanner } from './EndedBanner';
import { EventRow } from './EventRow';
import { SessionsList } from './SessionsList';

/** Who was at an event. */
export function RecentEvent() {
  const { eventId } = useRouter<{ eventId: string }>().params;
  // The id is part of the key, so two events never share one. Without an id in the route the key
  // is falsy.
  const load = useKioskLoad(eventId && ['recent-event', eventId], async (read, id) => {
    const response = await EventsService.GetEvents({
      ...read,
      filters: [
        ['id', id],
        ['status', 'published'],
      ],
      fields: withCheckInCounts,
      includes: ['sessions'],
    });
    // The filter on the id leaves the wanted event in first place. An empty answer gives
    // undefined, which the check below treats like a load without data.
    return bodyOf(response)?._embedded?.events?.[0];
  });
  useReloadOnFocus(load);
  const { data: event } = load;
  const sessions = event?._embedded?.sessions ?? [];

  if (!event) {
    return (
      <StaffPage centered>
        <LoadStatus load={load} />
      </StaffPage>
    );
  }
  return (
    <StaffPage>
      <KitContainer size="m" noFlex>
        <EventRow event={event} sessions={sessions} bottomBorder={false} />
        <EndedBanner endsAt={event.end_at} />
        <SessionsList sessions={sessions} />
      </KitContainer>
    </StaffPage>
  );
}
