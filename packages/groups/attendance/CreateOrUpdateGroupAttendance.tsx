/*
 * Lets managers take or edit the attendance of an event in a modal. The modal hands its event to a
 * sheet, which shows the form once both the event and its attendance are loaded. The form works on
 * a snapshot of the two and keeps only what people enter: marks by row id, a count and a note.
 * Confirming sends all of it in one write, and the modal closes when that is done. In the other
 * direction, `onInput` tells the modal that something was entered.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import { KitCounterInput } from '~/kit/fields/KitCounterInput';
import {
  DialogButtons,
  KitCheckmark,
  KitIcon,
  KitInput,
  KitText,
  KitTouchable,
} from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { FormStatus } from '../events/FormStatus';
import { useGroupEvent } from '../events/groupEventLoads';
import { FormPage, GroupEventModal } from '../events/GroupEventModal';
import type { GroupEvent } from '../groupEventRecords';
import { AttendancePerson } from './AttendancePerson';
import {
  type Attendance,
  type AttendanceRow,
  getAttendanceRows,
  getAttendanceSize,
  getIsEditingGroupEvent,
} from './attendanceRows';
import { saveAttendance } from './saveAttendance';
import { useAttendance } from './useAttendance';

interface AttendanceModalProps {
  /** Without an event, the modal is closed. */
  event?: GroupEvent;
  onClose(): void;
}

/** Managers mark who came to an event. */
export function AttendanceModal({ event, onClose }: AttendanceModalProps) {
  const { t } = useTranslation('groups');
  // Stays true even if people undo their change. `close` must reset it, because this component can
  // stay mounted without an event and then get the next one.
  const [hasInput, setHasInput] = useState(false);
  // the closing modal still shows the last event
  const [shown, setShown] = useState(event);
  // React allows a component to set its own state while rendering, and renders it again before its
  // children. The comparison ends the repetition, and without an event the last one is kept.
  if (event && event !== shown) setShown(event);
  const close = () => {
    setHasInput(false);
    onClose();
  };
  return (
    <GroupEventModal
      aria-label={t('takeAttendanceButton')}
      isVisible={Boolean(event)}
      hasInput={hasInput}
      onClose={close}>
      {shown && <LoadedSheet event={shown} onInput={() => setHasInput(true)} onFinish={close} />}
    </GroupEventModal>
  );
}

interface SheetProps {
  event: GroupEvent;
  /** Called when people have changed something. */
  onInput(): void;
  onFinish(): void;
}

function LoadedSheet(props: SheetProps) {
  const { t } = useTranslation('groups');
  const event = useGroupEvent(props.event.id, 'form');
  const attendance = useAttendance(props.event, 'form');
  if (event.data && attendance.data) {
    // This `event` is spread after the props below, so the loaded event replaces the one that the
    // modal was given.
    const latest = { event: event.data, attendance: attendance.data };
    return <CreateOrUpdateGroupAttendance {...props} {...latest} />;
  }
  // While the event is missing, its load decides what is shown here, whatever the attendance does.
  // After that it is the attendance's turn.
  return (
    <FormStatus
      title={t('takeAttendanceButton')}
      load={event.data ? attendance : event}
      onCancel={props.onFinish}
    />
  );
}

/**
 * Limits the input and gives the number beside its label: a note of 120 characters leaves 380.
 */
const maxNoteLength = 500;

function CreateOrUpdateGroupAttendance({
  onInput,
  onFinish,
  ...latest
}: SheetProps & { attendance: Attendance }) {
  const { t } = useTranslation(['groups', 'common']);
  const { appKey } = useShellContext().app;
  const { running, write } = useWrite<'saving'>();
  // the data may load again while people mark who came
  const [{ event, attendance }] = useState(latest);
  // Without a stored note this is an empty string, so that an untouched input equals it and
  // doesn't count as a change.
  const storedNote = event._embedded?.sessions?.[0]?.note ?? '';
  const isEditing = getIsEditingGroupEvent(attendance);
  const isLarge = getAttendanceSize(attendance) === 'large';
  // In a large group this is the total, and it starts at the member count when attendance is first
  // taken: 80 members give 80. In a smaller group it is the number of guests, starting at 0. A
  // stored count comes first, even if it is 0.
  const storedCount =
    attendance.headcount?.count ?? (isLarge && !isEditing ? attendance.memberCount : 0);
  const { combinedRows, newMemberRows } = getAttendanceRows(attendance);
  // A large group is only counted, so it has no rows: nobody can be marked, and `checks` is empty
  // when it is saved.
  const rows = isLarge ? [] : [...combinedRows, ...newMemberRows];

  // Contains only rows that people have pressed, directly or through "select all". The others keep
  // their starting value.
  const [marks, setMarks] = useState<ReadonlyMap<string, boolean>>(new Map());
  const [count, setCount] = useState(storedCount);
  const [note, setNote] = useState(storedNote);

  // When attendance is first taken, everyone starts as checked and managers uncheck those who were
  // missing. When it is edited, the stored answers are the start.
  const wasChecked = (row: AttendanceRow) => (isEditing ? row.attended : true);
  // This needs `??`, because a mark can be false: with `||`, unchecking a row that started as
  // checked would have no effect.
  const isChecked = (row: AttendanceRow) => marks.get(row.id) ?? wasChecked(row);
  // While editing, this includes the new members in their separate list, and "select all" changes
  // them too. If a single row is unchecked, the next press checks everyone.
  const areAllChecked = rows.every(isChecked);
  // Compares values, not presses: a row that was checked and unchecked again is no change. This
  // blocks the button only while editing, since a first attendance may be submitted as it stands.
  const hasChanged =
    count !== storedCount ||
    note !== storedNote ||
    rows.some(row => isChecked(row) !== wasChecked(row));

  // Later entries of the same id win in a `Map`, so the new marks replace older ones. The map is a
  // new one each time, because React ignores a state that is the same object.
  function mark(changed: readonly AttendanceRow[], attended: boolean) {
    setMarks(new Map([...marks, ...changed.map(({ id }) => [id, attended] as const)]));
    onInput();
  }

  /** Members who joined later are saved only if they came. */
  const toSave = rows.filter(row => !isEditing || !newMemberRows.includes(row) || isChecked(row));
  // `checks` has the answer of each row to save, pressed or not, while `marked` has the ids of all
  // pressed rows. A new member who was checked and unchecked again while editing is therefore in
  // `marked` but not in `checks`.
  const save = () =>
    write('saving', {
      // A note that hasn't changed goes out as undefined, and one that was cleared as an empty
      // string, so the two can be told apart.
      send: token =>
        saveAttendance({
          token,
          appKey,
          event,
          count,
          checks: new Map(toSave.map(row => [row.id, isChecked(row)])),
          hasNewCount: count !== storedCount,
          marked: [...marks.keys()],
          note: note === storedNote ? undefined : note,
        }),
      invalidates: ['attendance', 'group-event', 'group-events'],
      message: t(isEditing ? 'groups:attendanceSaved' : 'groups:attendanceSubmitted'),
      onDone: onFinish,
    });

  // Used for both lists, so a press inverts the current answer in the same way for earlier and new
  // members.
  const renderRow = (row: AttendanceRow) => (
    <KitTouchable
      key={row.id}
      noRadius
      role="checkbox"
      aria-label={row.name}
      aria-checked={isChecked(row)}
      onPress={() => mark([row], !isChecked(row))}>
      <AttendancePerson row={row}>
        <Box isChecked={isChecked(row)} />
      </AttendancePerson>
    </KitTouchable>
  );

  // The footer adds the guests to the checked rows: 8 checked members and 3 guests give 11. In a
  // large group it has no such line, because the input itself is the total.
  return (
    <FormPage
      title={t(isEditing ? 'groups:editAttendance' : 'groups:takeAttendanceButton')}
      testID={isEditing ? 'editAttendanceButton' : 'takeAttendanceButton'}
      footer={
        <>
          {!isLarge && (
            <KitText semiBold color={KitColors.N900}>
              {t('groups:totalHeadCountLabel', { count: rows.filter(isChecked).length + count })}
            </KitText>
          )}
          <DialogButtons
            confirmTitle={t(isEditing ? 'common:buttonTitleSave' : 'common:submitButtonTitle')}
            testID={isEditing ? 'edit' : 'create'}
            disabled={(isEditing && !hasChanged) || Boolean(running)}
            isLoading={Boolean(running)}
            onCancel={onFinish}
            onConfirm={() => void save()}
          />
        </>
      }>
      <Heading
        title={t(isLarge ? 'groups:totalHeadCountTitle' : 'groups:guests')}
        testID={isLarge ? 'totalHeadCount' : 'guests'}
      />
      {isLarge && <KitText fontSize={14}>{t('groups:moreThanFiftyGroupAttendancesInfo')}</KitText>}
      <View style={styles.row} testID={isLarge ? 'totalHeadcountSection' : 'guestCountInput'}>
        {!isLarge && (
          <View style={styles.guests}>
            <KitIcon name="eye" size={20} color={KitColors.N600} />
            <KitText color={KitColors.N900}>{t('groups:countsGuests', { count })}</KitText>
          </View>
        )}
        <KitCounterInput
          aria-label={t(isLarge ? 'groups:totalHeadCountTitle' : 'groups:guests')}
          width={isLarge ? 100 : 60}
          value={count}
          onChange={value => {
            setCount(value);
            onInput();
          }}
        />
      </View>
      {!isLarge && (
        <View>
          <View style={styles.row}>
            <Heading title={t('groups:members')} testID="members" />
            <KitTouchable
              role="checkbox"
              aria-label={t('groups:selectAll')}
              aria-checked={areAllChecked}
              onPress={() => mark(rows, !areAllChecked)}>
              <View style={styles.all}>
                <KitText fontSize={14}>{t('groups:selectAll')}</KitText>
                <Box isChecked={areAllChecked} />
              </View>
            </KitTouchable>
          </View>
          {(isEditing ? combinedRows : newMemberRows).map(renderRow)}
        </View>
      )}
      {!isLarge && isEditing && newMemberRows.length > 0 && (
        <View>
          <Heading title={t('groups:newMembersTitle')} testID="newMembers" />
          <KitText fontSize={14} testID="newMembersSubtitle">
            {t('groups:newMembersSubtitle')}
          </KitText>
          {newMemberRows.map(renderRow)}
        </View>
      )}
      <KitInput
        testID="group-attendance-note-input"
        label={t('groups:groupAttendanceNoteLabel')}
        placeholder={t('groups:groupAttendanceNote')}
        rightLabel={String(maxNoteLength - note.length)}
        autoCapitalize="sentences"
        multiline
        maxLength={maxNoteLength}
        value={note}
        onChangeText={text => {
          setNote(text);
          onInput();
        }}
      />
    </FormPage>
  );
}

const Heading = ({ title, testID }: { title: string; testID: string }) => (
  <KitText role="heading" aria-level={2} bold color={KitColors.N900} testID={testID}>
    {title}
  </KitText>
);

/** The row around it is the check box for screen readers. */
const Box = ({ isChecked }: { isChecked: boolean }) => (
  <View aria-hidden pointerEvents="none">
    <KitCheckmark checked={isChecked} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  guests: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  all: { flexDirection: 'row', alignItems: 'center' },
});
