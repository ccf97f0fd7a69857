/*
 * Lists a group's events by day, under one tab for what is coming and one for what is past. The
 * route's channelId finds the group, and the group's calendar id finds the events, which become
 * one flat list of headings and events. The route holds the chosen tab, while Calendar holds the
 * state of the two modals. Managers alone get handlers for creating and for attendance, and the
 * components below show those controls only where a handler was passed.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useUserId } from '~/auth/useUserId';
import { getFullChannelUrl } from '~/chatCore/channelText';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { getDateRangeParts } from '~/kit/dates/range';
import {
  IconBox,
  KitButton,
  KitTab,
  KitText,
  KitTouchableIcon,
  StackedBar,
} from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { KitRefreshControl } from '~/kit/lists/KitRefreshControl';
import { PagesList } from '~/kit/lists/PagesList';
import { joinParts } from '~/kit/rows/ListItem';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

import { AttendanceModal } from '../attendance/CreateOrUpdateGroupAttendance';
import type { GroupEvent } from '../groupEventRecords';
import { findManager, type Group } from '../groupRecords';
import { useGroup } from '../useGroup';
import { CreateEditGroupEventsModal } from './CreateEditGroupEventsModal';
import { EventTimeStatus, formatSectionHeader, getEventTimeStatus } from './eventTimes';
import { getRules } from './groupEventForm';
import { useGroupEvents } from './groupEventLoads';
import { GroupEventRow } from './GroupEventRow';
import { PageStatus } from './PageStatus';
import { describeRules } from './repeatRules';

interface CalendarParams {
  /** The short id of the group's conversation. */
  channelId: string;
  /** "false" shows the past. */
  upcoming: string | boolean;
}

/** The calendar of a group: what is coming, and what has been. */
export function GroupEventListScreen() {
  const { channelId } = useRouteParams<CalendarParams>();
  const group = useGroup({ channelId: channelId && getFullChannelUrl(channelId) });
  return group.data ? <Calendar group={group.data} /> : <PageStatus load={group} />;
}

function Calendar({ group }: { group: Group }) {
  const { t } = useTranslation('groups');
  const { channelId, upcoming } = useRouteParams<CalendarParams>();
  // The parameter may be a string from an address or a boolean from code, and String makes both
  // alike: 'false' and false show the past, while true, undefined or other text show what is
  // coming.
  const isPast = String(upcoming) === 'false';
  const navigation = useNavigation();
  const isManager = Boolean(findManager(group, useUserId()));
  const [isCreating, setCreating] = useState(false);
  /** The event whose attendance is open. */
  const [attended, setAttended] = useState<GroupEvent>();
  // The button sits in the navigation header, outside what this component renders, so it is set in
  // an effect. The effect runs again when isManager becomes true, and when t changes, so that the
  // label follows the language. setCreating keeps its identity between renders and needs no place
  // in the dependencies.
  useEffect(() => {
    if (!isManager) return;
    navigation.setOptions({
      headerRight: () => (
        <KitTouchableIcon
          name="square-plus"
          aria-label={t('createEvent')}
          color={KitColors.N900}
          buttonSize={40}
          onPress={() => setCreating(true)}
          style={styles.create}
        />
      ),
    });
  }, [navigation, isManager, t]);
  // The upcoming tab removes the parameter instead of setting it, as its absence already means
  // upcoming.
  const showPast = (isPast: boolean) =>
    navigation.setParams({ upcoming: isPast ? 'false' : undefined } as never);
  // The key differs between the tabs, so React mounts a new list on a change of tab, and the state
  // of the old one does not carry over. setAttended can itself be the handler, because it takes
  // the pressed event as its new value.
  return (
    <View style={styles.page}>
      <ArrowKeyGroup role="tablist" style={styles.tabs}>
        <KitTab role="tab" active={!isPast} onPress={() => showPast(false)}>
          {t('upcomingEventsTab')}
        </KitTab>
        <KitTab role="tab" active={isPast} onPress={() => showPast(true)}>
          {t('pastEventsTab')}
        </KitTab>
      </ArrowKeyGroup>
      <GroupAllListEvents
        key={String(isPast)}
        group={group}
        isPast={isPast}
        onPressCreateGroupEvent={isManager ? () => setCreating(true) : undefined}
        onPressAttendance={isManager ? setAttended : undefined}
      />
      <CreateEditGroupEventsModal
        channelUrl={channelId && getFullChannelUrl(channelId)}
        visible={isCreating}
        setVisible={setCreating}
      />
      <AttendanceModal event={attended} onClose={() => setAttended(undefined)} />
    </View>
  );
}

/**
 * The list tells the two apart by 'heading' in item, so a GroupEvent must not get a field of that
 * name. Both have an id, which the list uses as its key.
 */
type Row = { id: string; heading: string } | GroupEvent;

/** Each day is named once, before its events. */
function toRows(events: readonly GroupEvent[]): Row[] {
  // A Map keeps the order in which its keys were first set, so days stand in the order of their
  // first events, and events keep their order within a day. Events a, b and c on Monday, Tuesday
  // and Monday become Monday, a, c, Tuesday, b. No events give no rows.
  const days = new Map<string, Row[]>();
  for (const event of events) {
    const heading = formatSectionHeader(event);
    if (!days.has(heading)) days.set(heading, [{ id: heading, heading }]);
    days.get(heading)!.push(event);
  }
  return [...days.values()].flat();
}

interface EventListProps {
  group: Group;
  isPast: boolean;
  /** Only for managers. */
  onPressCreateGroupEvent?(): void;
  onPressAttendance?(event: GroupEvent): void;
}

function GroupAllListEvents(props: EventListProps) {
  const { group, isPast, onPressCreateGroupEvent, onPressAttendance } = props;
  const end = usePageEnd(KitSpacing.xxl);
  const events = useGroupEvents(group._embedded?.calendar?.id, isPast);
  // Only a ready load has events to group. Any other state goes to PagesList as it is.
  const list = events.status === 'ready' ? { ...events, data: toRows(events.data) } : events;
  return (
    <PagesList
      list={list}
      animationEnabled={false}
      keyExtractor={({ id }) => id}
      refreshControl={
        <KitRefreshControl refreshing={events.isRefreshing} onRefresh={events.refresh} />
      }
      contentContainerStyle={[styles.list, end]}
      renderItem={({ item }) =>
        'heading' in item ? (
          <KitText role="heading" aria-level={2} bold color={KitColors.N900} style={styles.day}>
            {item.heading}
          </KitText>
        ) : (
          <CalendarRow
            event={item}
            onPressAttendance={onPressAttendance && (() => onPressAttendance(item))}
          />
        )
      }
      empty={
        <GroupEventsEmptyState isPast={isPast} onPressCreateGroupEvent={onPressCreateGroupEvent} />
      }
    />
  );
}

/** When an event of the list takes place. Its day is in the heading. */
function getSubtitle(event: GroupEvent) {
  const { start_at, end_at, timezone, all_day } = event;
  const when = { startDate: start_at, endDate: end_at, timezone, allDay: all_day };
  const { dateString, timeString, timezone: zone } = getDateRangeParts(when);
  // Without a time, the date stands alone, and neither a zone nor a repetition is added.
  if (!timeString) return dateString;
  // The zone is named only when it is not the local one: "10:00" becomes "10:00 CET" for a viewer
  // elsewhere, and stays "10:00" for one whose zone it is.
  const time = zone && !zone.isLocal ? `${timeString} ${zone.abbreviated}` : timeString;
  const rules = getRules(event);
  return joinParts([time, rules.length ? describeRules(rules, start_at, timezone) : undefined]);
}

interface CalendarRowProps {
  event: GroupEvent;
  /** Only for managers, who also see how many came. */
  onPressAttendance?(): void;
}

function CalendarRow({ event, onPressAttendance }: CalendarRowProps) {
  const { t } = useTranslation('groups');
  const counts = event._embedded?.sessions?.[0]?._embedded?.counts;
  const hasBegun = getEventTimeStatus(event) !== EventTimeStatus.future;
  // A manager's row has three cases: with counts it shows the bar, without them an event that has
  // begun shows the button, and a future one shows neither. Counts are enough by themselves, so
  // attendance recorded before the start is visible too. For others the handler is undefined and
  // the row stays plain. The wrapper has a border of its own, so GroupEventRow is asked for a line
  // only in the plain cases.
  const hasAttendance = onPressAttendance && (Boolean(counts) || hasBegun);
  const { total = 0, missed = 0 } = counts ?? {};
  return (
    <View style={hasAttendance && styles.attendance}>
      <GroupEventRow
        event={event}
        subtitle={getSubtitle(event)}
        referrer="calendar"
        hasLine={!hasAttendance}
      />
      {hasAttendance &&
        (counts ? (
          <StackedBar
            segments={[
              { value: total, color: KitColors.N900, label: t('attended'), labelValue: total },
              { value: missed, color: KitColors.N200, label: t('missed'), labelValue: missed },
            ]}
          />
        ) : (
          <KitButton secondary title={t('takeAttendanceButton')} onPress={onPressAttendance} />
        ))}
    </View>
  );
}

function GroupEventsEmptyState({ isPast, onPressCreateGroupEvent }: Omit<EventListProps, 'group'>) {
  const { t } = useTranslation(['groups', 'common']);
  return (
    <View style={styles.empty}>
      <IconBox name="calendar" />
      <KitText role="heading" extraBold center fontSize={20} color={KitColors.N900}>
        {t(isPast ? 'common:textNoPastEvents' : 'common:textNoUpcomingEvents')}
      </KitText>
      <KitText center>{t('groups:emptyStateGroupEventsSubtitleTitle')}</KitText>
      {onPressCreateGroupEvent && (
        <KitButton
          secondary
          icon="icons-event"
          title={t('groups:createGroupEventButtonTitle')}
          onPress={onPressCreateGroupEvent}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  attendance: {
    gap: KitSpacing.s,
    paddingBottom: KitSpacing.l,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  create: { marginRight: KitSpacing.s },
  tabs: { flexDirection: 'row' },
  list: {
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    paddingHorizontal: KitSpacing.l,
  },
  day: { paddingTop: KitSpacing.xl, paddingBottom: KitSpacing.xs },
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
    padding: KitSpacing.xl,
  },
});
