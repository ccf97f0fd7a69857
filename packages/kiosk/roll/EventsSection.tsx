import { useIsFocused } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useCheckInContext } from '~/checkIn/CheckInContext';
import { KioskButton } from '~/checkIn/inputs/KioskButton';
import { LoadStatus } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitSpacing } from '~/kit/tokens';
import type { CheckInEvent } from '~/service/EventsService';

import { Routes } from '../navigation/Routes';
import { HubHeading, HubNotice } from '../staff/hub/HubRow';
import { eventsOf, useOpenSessions } from '../useOpenSessions';
import { EventRow } from './EventRow';
import { SessionsList } from './SessionsList';
import { useNearbyEvents } from './useNearbyEvents';

const everyMs = 60_000;

/** The events of the day, for the hub of the staff. */
export function EventsSection() {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  const every = useIsFocused() ? everyMs : undefined;
  const open = useOpenSessions({ every });
  const nearby = useNearbyEvents({ every });

  const current = eventsOf(open.data ?? []);
  const isElsewhere = ({ id }: CheckInEvent) => !current.some(event => event.id === id);
  const recent = nearby.data?.recent.filter(isElsewhere) ?? [];
  const upcoming = nearby.data?.upcoming.filter(isElsewhere) ?? [];
  const missing = open.status === 'ready' ? nearby : open;

  return (
    <>
      {current.length > 0 && <HubHeading>{t('titleHappeningNow')}</HubHeading>}
      {current.map(event => {
        const sessions = open.data?.filter(({ _embedded }) => _embedded?.event?.id === event.id);
        return (
          <View key={event.id}>
            <EventRow event={event} sessions={sessions} bottomBorder={false} />
            <AddPersonButton event={event} />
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

/** Signs somebody up who is new, and checks them in. */
function AddPersonButton({ event }: { event: CheckInEvent }) {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  const { setIsRollCall, resetCheckInState, setEvent } = useCheckInContext();
  return (
    <KioskButton
      small
      secondary
      icon="user-add"
      title={t('buttonTitleAddPerson')}
      onPress={() => {
        resetCheckInState();
        setIsRollCall(true);
        setEvent(event);
        push(Routes.addProfile);
      }}
      style={styles.button}
    />
  );
}

const styles = StyleSheet.create({
  status: { paddingVertical: KitSpacing.xxl },
  button: { alignSelf: 'flex-start' },
});
