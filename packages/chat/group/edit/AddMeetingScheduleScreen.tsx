/*
 * Edits how often, on which day and at what time a group meets. The form copies the three stored
 * values into its state, with null for whatever is unset, and builds from them the schedule that
 * is both compared with the group and sent on saving. Each part can be cleared again, which saves
 * null for it. After a successful write the form calls leave, which it gets from useSettingsForm.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import type { Group, GroupFrequency } from '~/groups/groupRecords';
import { GroupsService } from '~/groups/services/GroupsService';
import { getAbbreviatedTimezone } from '~/kit/dates/range';
import { KitButton, KitSelect, KitText, KitTimePicker, PageContent } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { getLocalizedFrequence, groupFrequencies } from '~/listItems/groupSchedule';

import { DayPicker } from './DayPicker';
import { GroupPage } from './GroupPage';
import { useSettingsForm } from './useSettingsForm';

/** When a group meets. */
export const AddMeetingScheduleScreen = () => (
  <GroupPage>{group => <Form group={group} />}</GroupPage>
);

/** Hours and minutes as one number, such as 930. */
const toNumber = (time: Date) => 100 * time.getHours() + time.getMinutes();

function Form({ group }: { group: Group }) {
  const { t } = useTranslation(['messaging', 'groups']);
  // The zone of the app goes before the one stored with the group. It is sent with each save, but
  // a difference in the zone alone does not count as a change.
  const timezone = useShellContext().app.timezone?.name ?? group.timezone;
  const { running, write } = useWrite<'saving'>();
  // Missing values become null, so that an untouched field equals the stored one in the comparison
  // below. The operator ?? keeps a time of 0, which is midnight.
  const [frequency, setFrequency] = useState(group.frequency ?? null);
  const [day, setDay] = useState(group.day_of_week ?? null);
  const [time, setTime] = useState(group.time_of_day ?? null);
  // No frequency and a daily one both hide the day picker. The chosen day stays in the state, so
  // switching to daily and back brings it up again.
  const hasDay = frequency !== null && frequency !== 'daily';
  // another tool may have stored a day without a frequency: it stays until somebody changes that
  const hiddenDay = frequency === (group.frequency ?? null) ? (group.day_of_week ?? null) : null;

  // What would be stored now. If a group has a day and its frequency is changed to daily,
  // hiddenDay is null and the old day is cleared.
  const schedule = {
    frequency,
    day_of_week: hasDay ? day : hiddenDay,
    time_of_day: time,
  };
  // Compares values and not edits: setting a field back to what is stored makes the form unchanged
  // again.
  const hasChanges = (['frequency', 'day_of_week', 'time_of_day'] as const).some(
    name => schedule[name] !== (group[name] ?? null),
  );

  // Sends all three fields, the unchanged ones too. save and leave refer to each other, so leave
  // is called through a function that runs only after both exist.
  const save = () =>
    write('saving', {
      send: token =>
        GroupsService.UpdateGroup({ id: group.id, token, body: { ...schedule, timezone } }),
      invalidates: ['group'],
      message: t('messaging:successMeetingScheduleMessage'),
      onDone: () => leave(),
    });

  const leave = useSettingsForm({
    hasChanges,
    isSaving: Boolean(running),
    onSave: () => void save(),
  });

  // The abbreviation is taken for today, since it can differ between summer and winter. Without a
  // known zone the label has no suffix.
  const zone = timezone ? ` (${getAbbreviatedTimezone(new Date(), timezone)})` : '';
  const timeLabel = t('groups:timeLabel') + zone;
  return (
    <PageContent>
      <KitText role="heading" bold fontSize={20} color={KitColors.N900}>
        {t('messaging:meetingSchedule')}
      </KitText>
      <KitSelect
        label={t('messaging:frequencyLabel')}
        value={frequency ?? 'unset'}
        items={[
          { value: 'unset', label: t('messaging:unset') },
          ...groupFrequencies.map(value => ({ value, label: getLocalizedFrequence(value) })),
        ]}
        onValueChange={({ value }) =>
          setFrequency(value === 'unset' ? null : (value as GroupFrequency))
        }
      />
      {hasDay && <DayPicker selectedDay={day} onDaySelect={setDay} />}
      {time === null ? (
        <KitButton
          secondary
          icon="clock"
          title={t('groups:addMeetingTimeButtonTitle')}
          onPress={() => setTime(toNumber(new Date()))}
        />
      ) : (
        <>
          <KitTimePicker
            label={timeLabel}
            initialTime={String(time)}
            onTimeChange={newTime => setTime(toNumber(newTime))}
          />
          <KitButton
            secondary
            icon="minus-circle"
            iconSize={14}
            title={t('groups:removeMeetingTimeButtonTitle')}
            onPress={() => setTime(null)}
          />
        </>
      )}
    </PageContent>
  );
}
