/*
 * Shows the attendance of an event to its managers: a call to take it while no headcount is
 * stored, and a summary once there is one. Both read it through `useAttendance` and leave the
 * editing to their parent, through `onPressAttendance`. The summary gives a large group a single
 * number, and a smaller one two tabs with the people who came and those who didn't. Which tab is
 * open is the only state kept here.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';
import {
  KitButton,
  KitIcon,
  KitTab,
  KitText,
  KitTouchableIcon,
  LoadStatus,
} from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

import { Section } from '../detail/GroupSections';
import { EventTimeStatus, getEventTimeStatus } from '../events/eventTimes';
import type { GroupEvent } from '../groupEventRecords';
import { AttendancePerson } from './AttendancePerson';
import { type Attendance, getAttendanceRows, getAttendanceSize } from './attendanceRows';
import { useAttendance } from './useAttendance';

interface AttendanceProps {
  event: GroupEvent;
  onPressAttendance(): void;
}

/** Asks the managers to take attendance, once the event has begun. */
export function AttendanceCall({ event, onPressAttendance }: AttendanceProps) {
  const { t } = useTranslation('groups');
  const { data } = useAttendance(event);
  const status = getEventTimeStatus(event);
  // `headcount` is an object, so a stored count of 0 also means that attendance was taken, and
  // hides the call. Without data the call stays hidden too, because the summary already shows the
  // state of the load.
  if (!data || data.headcount || status === EventTimeStatus.future) return null;
  const isRunning = status === EventTimeStatus.inProgress;
  return (
    <View style={styles.call}>
      <KitText role="heading" bold center color={KitColors.N900}>
        {t(isRunning ? 'noAttendanceInProgressBarTitle' : 'noAttendanceBarTitle')}
      </KitText>
      <KitText center fontSize={14}>
        {t('noAttendanceBarDescription')}
      </KitText>
      <KitButton
        color={KitColors.N900}
        title={t('takeAttendanceButton')}
        onPress={onPressAttendance}
      />
    </View>
  );
}

/** Who came to an event, for its managers. */
export function AttendanceSummary({ event, onPressAttendance }: AttendanceProps) {
  const { t } = useTranslation('groups');
  const load = useAttendance(event);
  // Until the data is ready, this stands in for the whole section, including its heading and the
  // edit button.
  if (load.status !== 'ready') return <LoadStatus load={load} />;
  const { headcount } = load.data;
  if (!headcount) return null;

  // The note comes from the event's first session, not from the attendance data. The form reads it
  // from the same place.
  const note = event._embedded?.sessions?.[0]?.note;
  // Decides what `headcount.count` means: the total in a large group, but only the guests in a
  // smaller one, where people are marked one by one.
  const isLarge = getAttendanceSize(load.data) === 'large';
  return (
    <Section>
      <View style={styles.header}>
        <KitText role="heading" aria-level={2} bold color={KitColors.N900}>
          {t('eventsAttendance')}
        </KitText>
        <KitTouchableIcon
          name="edit"
          aria-label={t('editAttendanceButton')}
          color={KitColors.N900}
          buttonSize={40}
          onPress={onPressAttendance}
        />
      </View>
      {note ? (
        <KitText expandable numberOfLines={2}>
          {note}
        </KitText>
      ) : null}
      {isLarge ? (
        <KitText>{t('peopleMarkedAsAttended', { count: headcount.count })}</KitText>
      ) : (
        <People attendance={load.data} guests={headcount.count} />
      )}
    </Section>
  );
}

function People({ attendance, guests }: { attendance: Attendance; guests: number }) {
  const { t } = useTranslation('groups');
  const [isMissedShown, setMissedShown] = useState(false);
  // `newMemberRows` isn't used here, so those members are neither listed nor counted in either
  // tab.
  const { combinedRows } = getAttendanceRows(attendance);
  // Guests have no rows of their own, so the tab adds them to its number: 12 people who came and 3
  // guests give 15.
  const attended = combinedRows.filter(row => row.attended);
  // The number on this tab counts rows alone. A row with `lastAttended` gets that date as its
  // subtitle here, in the row's own time zone or else in UTC.
  const missed = combinedRows.filter(row => !row.attended);
  return (
    <View>
      <ArrowKeyGroup role="tablist" style={styles.tabs}>
        <KitTab
          role="tab"
          fontSize={16}
          active={!isMissedShown}
          onPress={() => setMissedShown(false)}>
          {`${t('attended')} (${attended.length + guests})`}
        </KitTab>
        <KitTab
          role="tab"
          fontSize={16}
          active={isMissedShown}
          onPress={() => setMissedShown(true)}>
          {`${t('missed')} (${missed.length})`}
        </KitTab>
      </ArrowKeyGroup>
      {(isMissedShown ? missed : attended).map(row => (
        <AttendancePerson
          key={row.id}
          row={row}
          subtitle={
            isMissedShown && row.lastAttended
              ? t('lastAttendedDate', {
                  date: dateFormatter(
                    row.lastAttended,
                    dateFormats.shortDay,
                    row.timezone ?? 'UTC',
                  ),
                })
              : undefined
          }
        />
      ))}
      {!isMissedShown && guests > 0 && (
        <View style={styles.guests}>
          <KitIcon name="eye" size={20} color={KitColors.N600} />
          <KitText color={KitColors.N900}>{t('countsGuests', { count: guests })}</KitText>
        </View>
      )}
    </View>
  );
}

/**
 * The line for guests has the same minimum height as a row of `AttendancePerson`, because it
 * follows those rows in the same list.
 */
const styles = StyleSheet.create({
  call: {
    alignItems: 'center',
    gap: KitSpacing.s,
    paddingBottom: KitSpacing.xl,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  tabs: { flexDirection: 'row' },
  guests: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m, minHeight: 76 },
});
