/*
 * Lets people create or change a group event in a modal form. Inside the modal, the group and, for
 * an existing event, its full data are loaded first, with FormStatus in their place until then.
 * The form screen then keeps a working copy, and edits go through its change function, which also
 * informs the saving hook and the modal. Repetition and location have pages of their own that
 * cover the form and hand one value back. After saving, the modal closes and the event's id goes
 * to the caller.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import chatStore from '~/chatCore/store/chatStore';
import { setSuppressSendbirdBackgroundState } from '~/chatCore/store/systemSlice';
import { getDeviceTimeZone } from '~/kit/dates';
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { IgnoreDoubleTap } from '~/kit/forms/IgnoreDoubleTap';
import type { IconName } from '~/kit/icons/KitIconTable';
import {
  DialogButtons,
  KitDatePicker,
  KitIcon,
  KitInput,
  KitListItem,
  KitTimePicker,
  KitToggle,
} from '~/kit/KitComponents';
import { joinParts } from '~/kit/rows/ListItem';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { KitEditableImage } from '~/upload/KitEditableImage';

import type { GroupEvent } from '../groupEventRecords';
import type { Group } from '../groupRecords';
import { useGroup } from '../useGroup';
import {
  areInOrder,
  type EventTimes,
  getDefaultTimes,
  moveStart,
  passesDateRangeValidation,
  readMoment,
  setAllDay,
  toTime,
} from './eventTimes';
import { FormStatus } from './FormStatus';
import { getRules, type GroupEventForm } from './groupEventForm';
import { useGroupEvent } from './groupEventLoads';
import { GroupEventLocationScreen } from './GroupEventLocationScreen';
import { FormPage, GroupEventModal } from './GroupEventModal';
import { RepeatGroupEventScreen } from './RepeatGroupEventScreen';
import { changeRules, describeRules } from './repeatRules';
import { useSaveGroupEvent } from './useSaveGroupEvent';

interface CreateEditGroupEventsModalProps {
  visible: boolean;
  setVisible(visible: boolean): void;
  /** The event to change. Without it, people create one for the group of this conversation. */
  event?: GroupEvent;
  /** The full url of the conversation. */
  channelUrl?: string;
  /** Gets the id of the saved event, which is a new one if the event has become a series. */
  onSuccess?(id: string): void;
}

/** The form in which managers plan an event of their group. */
export function CreateEditGroupEventsModal(props: CreateEditGroupEventsModalProps) {
  const { visible, setVisible, event, channelUrl, onSuccess } = props;
  const { t } = useTranslation('groups');
  const [hasInput, setHasInput] = useState(false);
  // Used for cancelling, for closing the modal and after saving. It resets hasInput, so the next
  // opening doesn't begin as if something had been entered.
  const close = () => {
    setHasInput(false);
    setVisible(false);
  };
  return (
    <GroupEventModal
      aria-label={t(event ? 'editEvent' : 'newGroupEvent')}
      isVisible={visible}
      hasInput={hasInput}
      onClose={close}>
      <LoadedForm
        event={event}
        channelUrl={channelUrl}
        onInput={setHasInput}
        onCancel={close}
        onSaved={({ id }) => {
          // Closes first, so that the form is already on its way out when the caller reacts to the
          // id.
          close();
          onSuccess?.(id);
        }}
      />
    </GroupEventModal>
  );
}

interface FormProps {
  group: Group;
  /**
   * In LoadedForm this is the event as the caller has it, of which just the id and the group's id
   * are read. The form screen gets the loaded event instead.
   */
  event?: GroupEvent;
  /** Called with whether people have entered something. */
  onInput(hasInput: boolean): void;
  onCancel(): void;
  onSaved(event: GroupEvent): void;
}

/**
 * Holds the form back until its data are there. The screen copies them into state on its first
 * render, so data that came later would not reach the fields.
 */
function LoadedForm({ channelUrl, ...props }: Omit<FormProps, 'group'> & { channelUrl?: string }) {
  const { t } = useTranslation('groups');
  const groupId = props.event?._embedded?.group?.id;
  // An event that names its group is enough to find it; otherwise the group is found through the
  // conversation.
  const group = useGroup(groupId ? { groupId } : { channelId: channelUrl });
  const event = useGroupEvent(props.event?.id, 'form');
  // A new event has nothing to load, so just the group is awaited.
  const hasEvent = !props.event || Boolean(event.data);
  if (group.data && hasEvent)
    return <CreateEditGroupEventScreen {...props} group={group.data} event={event.data} />;
  // Shows the event's load while the event is missing, and the group's load after that, so a
  // failure appears for the part that is still lacking.
  return (
    <FormStatus
      title={t(props.event ? 'editEvent' : 'newGroupEvent')}
      load={hasEvent ? group : event}
      onCancel={props.onCancel}
    />
  );
}

const imageTypes = ['group events wide', 'group events banner', 'group events square'];

/**
 * Returns a handler and doesn't dispatch by itself. The image picker gets a pair of them: what
 * opening sets to true, closing has to set back to false.
 */
const suppressBackground = (isSuppressed: boolean) => () =>
  void chatStore.dispatch(setSuppressSendbirdBackgroundState(isSuppressed));

/**
 * Holds the form's values, the open subpage and the state of the upload. The props of the loaded
 * event arrive as `opened`, because the screen works with the copy that it takes at the start.
 */
function CreateEditGroupEventScreen({ group, onInput, onCancel, onSaved, ...opened }: FormProps) {
  const { t } = useTranslation(['groups', 'common', 'messaging', 'availability']);
  const { app } = useShellContext();
  const [event] = useState(opened.event); // it may load again while people change it
  // Uses `||`, so an empty name falls through to the next choice as well: first the event's zone,
  // then the app's, then the device's.
  const timezone = event?.timezone || app.timezone?.name || getDeviceTimeZone();
  const saving = useSaveGroupEvent({ group, event, timezone, onSaved });
  // The values the form starts with. They also serve as the yardstick for hasChanged and for the
  // change of the rules.
  const { before } = saving;
  const hasAttendance = useFeatureFlag(UNLEASH_TOGGLES.DISPATCH_GROUP_ATTENDANCE).isEnabled;
  const [form, setForm] = useState(before);
  // Compares by content, so typing a letter and deleting it again counts as unchanged. This relies
  // on change keeping the order of the keys, which spreading over the last form does, and on equal
  // days having equal hours.
  const hasChanged = JSON.stringify(form) !== JSON.stringify(before);
  const [page, setPage] = useState<'repeat' | 'location'>();
  // An open subpage may hold choices that the form doesn't know yet, so the modal is told that
  // there is input, even if nothing in the form has changed.
  const openPage = (next: typeof page) => {
    setPage(next);
    onInput(true);
  };
  // Without a choice taken over, the answer depends on the form alone again.
  const closePage = () => {
    setPage(undefined);
    onInput(hasChanged);
  };
  const [isUploading, setUploading] = useState(false);

  // The way for edits into the form. The update builds on the last state, not on the rendered one,
  // so two changes in a row don't undo each other.
  function change(changes: Partial<GroupEventForm>) {
    saving.keepTrack(changes);
    setForm(last => ({ ...last, ...changes }));
    onInput(true);
  }
  const { times, isAllDay, repeat, location, picture } = form;
  /** The times that the event gets back if it shall not last all day after all. */
  const [timed, setTimed] = useState(() =>
    before.isAllDay ? getDefaultTimes(timezone) : before.times,
  );
  // Switching on remembers the present times; switching off hands them to setAllDay. With 10:00 to
  // 11:00 entered, on and off again passes these same times back in. An event that was opened as
  // all-day has none, so it starts from the default times.
  function changeAllDay(isOn: boolean) {
    if (isOn) setTimed(times);
    change({ isAllDay: isOn, times: setAllDay(times, isOn, timed) });
  }
  const stored = getRules(saving.event);
  // The rules that result from the form as it stands, for the row that describes the repetition.
  // The stored rules go unchanged to the subpage.
  const rules = changeRules(stored, before, form, timezone);

  const isInOrder = areInOrder(times);
  // Saving needs the group's calendar, times in order and a title, and must not overtake an
  // upload, whose picture would be missing. An unchanged form can be saved just when an earlier
  // save is unfinished, so that people can try again.
  const canSave =
    Boolean(group._embedded?.calendar?.id) &&
    isInOrder &&
    form.title !== '' &&
    (hasChanged || saving.isUnfinished) &&
    !isUploading;

  // The subpages are mounted just while they are open, so each opening starts from the form's
  // present values and a cancelled choice is gone.
  return (
    <>
      {page === 'repeat' && (
        <RepeatGroupEventScreen
          setting={repeat}
          startDate={times.startDay}
          rules={stored}
          onCancel={closePage}
          onSave={setting => {
            // Has to come before change: closePage reports hasChanged from before this choice,
            // which may be false, and change then reports true.
            closePage();
            change({ repeat: setting });
          }}
        />
      )}
      {page === 'location' && (
        <GroupEventLocationScreen
          group={group}
          location={location}
          onCancel={closePage}
          onSave={saved => {
            // The same order as for the repetition, for the same reason.
            closePage();
            change({ location: saved });
          }}
        />
      )}
      {/* stays mounted: an upload goes on, and people return to where they were */}
      <View style={page ? styles.hidden : styles.form}>
        <FormPage
          title={t(event ? 'groups:editEvent' : 'groups:newGroupEvent')}
          footer={
            <IgnoreDoubleTap key={page}>
              <DialogButtons
                confirmTitle={t(event ? 'common:save' : 'common:buttonTitleCreate')}
                disabled={!canSave || saving.isSaving}
                isLoading={saving.isSaving}
                onCancel={onCancel}
                onConfirm={() => void saving.save(form)}
              />
            </IgnoreDoubleTap>
          }>
          <KitInput
            aria-label={t('groups:untitledEvent')}
            placeholder={t('groups:untitledEvent')}
            autoCapitalize="sentences"
            value={form.title}
            onChangeText={title => change({ title })}
          />
          <KitEditableImage
            label={t('groups:eventImage')}
            imageUrl={typeof picture === 'object' ? picture.url : picture}
            customImageTypes={imageTypes}
            onPhotoChange={photo => change({ picture: photo.id ? photo : undefined })}
            onUploadingChange={setUploading}
            onImagePickerOpen={suppressBackground(true)}
            onImagePickerClose={suppressBackground(false)}
          />
          <TimeFields
            times={times}
            isAllDay={isAllDay}
            timezone={timezone}
            onChange={newTimes => change({ times: newTimes })}
          />
          <View>
            <Row icon="sun" title={t('groups:allDay')}>
              <KitToggle aria-label={t('groups:allDay')} isOn={isAllDay} onToggle={changeAllDay} />
            </Row>
            <Row
              icon="repeat"
              title={t('groups:repeats')}
              subtitle={rules.length ? describeRules(rules, times.startDay) : t('messaging:never')}
              onPress={() => openPage('repeat')}
            />
            <Row
              icon="not-filled-location"
              title={t(location ? 'groups:labelGroupLocation' : 'groups:addLocation')}
              subtitle={joinParts([location?.title, location?.subtitle])}
              onPress={() => openPage('location')}
            />
            {hasAttendance && (
              <Row icon="email" title={t('groups:attendanceReminder')}>
                <KitToggle
                  aria-label={t('groups:attendanceReminder')}
                  isOn={form.sendsReminder}
                  onToggle={sendsReminder => change({ sendsReminder })}
                />
              </Row>
            )}
          </View>
          <KitInput
            label={t('availability:unavailableModal.description')}
            placeholder={t('groups:newGroupEventDescription')}
            autoCapitalize="sentences"
            multiline
            value={form.description}
            onChangeText={description => change({ description })}
          />
        </FormPage>
      </View>
    </>
  );
}

interface TimeFieldsProps {
  times: EventTimes;
  isAllDay: boolean;
  timezone: string;
  /**
   * Gets the complete times, not just the field that has changed.
   */
  onChange(times: EventTimes): void;
}

/**
 * Start and end are handled differently: a new start goes through moveStart together with the
 * other times, while a new end replaces just its own field. So people can put the end before the
 * start, and then see a message and can't save.
 */
function TimeFields({ times, isAllDay, timezone, onChange }: TimeFieldsProps) {
  const { t } = useTranslation(['groups', 'common']);
  // The day in the event's time zone, which near midnight can differ from the day on the device.
  // It is read once, so it doesn't move while the form is open.
  const [today] = useState(() => readMoment(new Date(), timezone).day);
  // The start day when the fields first appear. It lets an event that began in the past keep its
  // day: with a start on the 3rd and today the 10th, the picker begins at the 3rd; with a start on
  // the 20th, it begins at the 10th.
  const [first] = useState(times.startDay);
  // Looks at the days alone, while hasTimes covers days and times. The two keep the messages
  // apart: an end day before the start day marks the day, and 10:00 to 09:00 on the same day marks
  // the time.
  const hasDays = passesDateRangeValidation(times.startDay, times.endDay);
  const hasTimes = areInOrder(times);
  const starts = t('common:starts');
  const ends = t('common:ends');
  return (
    <>
      <View style={styles.fields}>
        <KitDatePicker
          label={starts}
          aria-label={starts}
          date={times.startDay}
          minimumDate={first < today ? first : today}
          onChange={(_, date) => date && onChange(moveStart(times, { startDay: toDay(date) }))}
          style={styles.field}
        />
        {!isAllDay && (
          <KitTimePicker
            label=" "
            aria-label={starts}
            initialTime={times.startTime}
            onTimeChange={time => onChange(moveStart(times, { startTime: toTime(time) }))}
            style={styles.field}
          />
        )}
      </View>
      <View style={styles.fields}>
        <KitDatePicker
          label={ends}
          aria-label={ends}
          date={times.endDay}
          isValid={hasDays}
          errorLabel={hasDays ? undefined : t('groups:endDateValidationMessage')}
          onChange={(_, date) => date && onChange({ ...times, endDay: toDay(date) })}
          style={styles.field}
        />
        {!isAllDay && (
          <KitTimePicker
            label=" "
            aria-label={ends}
            initialTime={times.endTime}
            errorLabel={hasDays && !hasTimes ? t('groups:endTimeValidationMessage') : undefined}
            onTimeChange={time => onChange({ ...times, endTime: toTime(time) })}
            style={styles.field}
          />
        )}
      </View>
    </>
  );
}

/** Other days are at noon, too. */
const toDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12);

interface RowProps {
  icon: IconName;
  title: string;
  subtitle?: string;
  /**
   * Without it the row is no link to a subpage, and Android shows no icon at its right.
   */
  onPress?(): void;
  /**
   * A control for the row itself, such as a toggle.
   */
  children?: React.ReactNode;
}

/**
 * One line of the form's list. It either opens a subpage through onPress or carries its control as
 * children.
 */
const Row = ({ icon, title, subtitle, onPress, children }: RowProps) => (
  <KitListItem
    title={title}
    titleColor={KitColors.N900}
    subtitle={subtitle}
    subtitleLength={2}
    innerPaddingVertical={KitSpacing.s}
    onPress={onPress}
    showRightIconOnAndroid={Boolean(onPress)}
    ImageComponent={<KitIcon name={icon} size={20} color={KitColors.N600} />}
    CustomActions={children}
  />
);

/**
 * A field is at least 145 wide, so day and time share a row from 290 plus the gap on, and wrap
 * below that.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 1, flexShrink: 1 },
  hidden: { display: 'none' },
  /** The message below a wrong date covers the next row. */
  fields: { zIndex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: KitSpacing.s },
  /** On very small screens, the time stands below the day. */
  field: { flex: 1, minWidth: 145 },
});
