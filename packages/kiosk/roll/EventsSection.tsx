/*
 * Shows staff the current, recent and upcoming events from two loads, the open sessions and the
 * nearby events. Events that the open sessions already give are taken out of the other two lists,
 * so that none appears twice. A current event comes with its rooms and a row for checking somebody
 * in, while a recent one opens a page of its own. One status at the end stands for whichever load
 * is still missing.
 */
import { useIsFocused } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import { KitIcon, KitText, LoadStatus } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import type { CheckInEvent } from '~/service/EventsService';

import { KioskButton, touchHeight } from '../inputs/KioskButton';
import { Routes } from '../navigation/Routes';
import { HubHeading, HubNotice } from '../staff/hub/HubRow';
import { eventsOf, useOpenSessions } from '../useOpenSessions';
import { EventRow } from './EventRow';
import { SessionsList } from './SessionsList';
import { useNearbyEvents } from './useNearbyEvents';
import { useRollCall } from './useRollCall';

const everyMs = 60_000;

/** The events of the day, for the hub of the staff. */
export function EventsSection() {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  // Both loads share this period. Without focus it is undefined, so they are given no interval
  // while another screen is in front, and the change of focus renders again and hands back the 60
  // 000 ms.
  const every = useIsFocused() ? everyMs : undefined;
  const open = useOpenSessions({ every });
  const nearby = useNearbyEvents({ every });

  const current = eventsOf(open.data ?? []);
  // Compares by id: with events 1 and 2 current and 2 and 3 upcoming, only 3 stays under upcoming.
  // Until the open sessions have arrived, current is empty and nothing is taken out.
  const isElsewhere = ({ id }: CheckInEvent) => !current.some(event => event.id === id);
  const recent = nearby.data?.recent.filter(isElsewhere) ?? [];
  const upcoming = nearby.data?.upcoming.filter(isElsewhere) ?? [];
  // The open sessions go first, and the nearby events get their turn once those are ready, so two
  // loaders or two errors never stand together.
  const missing = open.status === 'ready' ? nearby : open;

  return (
    <>
      {current.length > 0 && <HubHeading>{t('titleHappeningNow')}</HubHeading>}
      {current.map(event => {
        // Sessions belong to an event by the id embedded in them. One without an embedded event
        // matches no event here and isn't shown.
        const sessions = open.data?.filter(({ _embedded }) => _embedded?.event?.id === event.id);
        return (
          <View key={event.id}>
            <EventRow event={event} sessions={sessions} bottomBorder={false} />
            <CheckInRow event={event} />
            <SessionsList sessions={sessions ?? []} />
          </View>
        );
      })}
      {recent.length > 0 && <HubHeading>{t('titleRecentEvents')}</HubHeading>}
      {recent.map(event => (
        <EventRow
          key={event.id}
          event={event}
          sessions={event._embedded?.sessions ?? []}
          onPress={() => push(`${Routes.recentEvent}?eventId=${encodeURIComponent(event.id)}`)}
        />
      ))}
      {nearby.data && <HubHeading>{t('titleUpcomingEvents')}</HubHeading>}
      {upcoming.map(event => (
        <EventRow key={event.id} event={event} />
      ))}
      {nearby.data && !upcoming.length && (
        <HubNotice icon="event">{t('textNoUpcomingEvents')}</HubNotice>
      )}
      {missing.status !== 'ready' && (
        <View style={styles.status}>
          <LoadStatus load={missing} />
        </View>
      )}
    </>
  );
}

/** The ways in which staff check somebody in. */
function CheckInRow({ event }: { event: CheckInEvent }) {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  // Adding a person begins the roll call right here, with the whole event. The search field only
  // puts the id of the event in the address, and the search page begins the roll call later.
  const beginRollCall = useRollCall();
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        onPress={() => push(`${Routes.search}?eventId=${encodeURIComponent(event.id)}`)}
        style={styles.field}>
        <KitIcon name="search" size={20} color={KitColors.N500} />
        <KitText numberOfLines={1} style={styles.text}>
          {t('placeholderSearchProfiles')}
        </KitText>
      </Pressable>
      <KioskButton
        small
        secondary
        icon="user-add"
        aria-label={t('buttonTitleAddPerson')}
        onPress={() => beginRollCall(event, Routes.addProfile)}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  status: { paddingVertical: KitSpacing.xxl },
  row: { flexDirection: 'row', gap: KitSpacing.m },
  /** Looks like the field of the search, which it opens. */
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    height: touchHeight,
    paddingHorizontal: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.m,
  },
  text: { flex: 1 },
  button: { alignSelf: 'center' },
});
