/*
 * Lets people choose a frequency and an optional last day, as a draft that stays local until they
 * save. The props seed the state on the first render, and what is saved is derived from that state
 * on each render. Cancelling just calls back, so the draft never reaches the caller.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { getDeviceTimeZone } from '~/kit/dates';
import {
  DialogButtons,
  KitDatePicker,
  KitOptionSelector,
  KitSelect,
  KitText,
} from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { getGroupEventFrequencyFromRRule } from '../repetition';
import { FormPage } from './GroupEventModal';
import {
  generateFrequencyMessage,
  getWeekNumberInMonth,
  never,
  repeatFrequencies,
  type RepeatSetting,
} from './repeatRules';

interface RepeatGroupEventScreenProps {
  setting: RepeatSetting;
  /** The day of the event, which the choices name. */
  startDate: Date;
  /** The stored lines of iCalendar. */
  rules: readonly string[];
  onCancel(): void;
  onSave(setting: RepeatSetting): void;
}

/** How often an event takes place, and until when. */
export function RepeatGroupEventScreen(props: RepeatGroupEventScreenProps) {
  const { setting, startDate, rules, onCancel, onSave } = props;
  const { t } = useTranslation(['messaging', 'common', 'groups']);
  const [frequency, setFrequency] = useState(setting.frequency);
  const [hasEnd, setHasEnd] = useState(Boolean(setting.stopEventDate));
  // The picker needs a date even when the series has no end, so it starts at the day of the event.
  // Switching the end off and on again keeps the date picked before.
  const [end, setEnd] = useState(setting.stopEventDate ?? startDate);

  const week = getWeekNumberInMonth(startDate);
  const zone = getDeviceTimeZone();
  const items = repeatFrequencies.map(value => ({
    value,
    label: generateFrequencyMessage(value, startDate, undefined, week, t, zone) ?? value,
  }));
  // Without this item the select would have no entry for its current value. It goes first,
  // labelled from the stored rules, or with the raw frequency if they give no text.
  if (!repeatFrequencies.includes(setting.frequency)) {
    // another program has written the rule
    const label = getGroupEventFrequencyFromRRule(rules) || setting.frequency;
    items.unshift({ value: setting.frequency, label });
  }

  const isRepeating = frequency !== never;
  // Hidden choices don't count: with no repetition or no end this is undefined, even if a date was
  // picked earlier.
  const stopEventDate = isRepeating && hasEnd ? startOfDay(end) : undefined;
  // Compares days as text, so a stored end at 15:00 equals the same day at midnight, and two
  // missing ends are equal too. Choosing an end and then taking it back disables saving again.
  const hasChanged =
    frequency !== setting.frequency ||
    stopEventDate?.toDateString() !== setting.stopEventDate?.toDateString();
  return (
    <FormPage
      title={t('messaging:groupEventRepeatTitle')}
      footer={
        <DialogButtons
          confirmTitle={t('common:buttonTitleSave')}
          disabled={!hasChanged}
          onCancel={onCancel}
          onConfirm={() => onSave({ frequency, stopEventDate })}
        />
      }>
      <KitSelect
        label={t('messaging:frequencyLabel')}
        value={frequency}
        items={items}
        onValueChange={({ value }) => setFrequency(String(value))}
      />
      {isRepeating && (
        <>
          <KitText semiBold fontSize={14} color={KitColors.N600}>
            {t('messaging:stopRepeatingTitle')}
          </KitText>
          <KitOptionSelector
            row
            dynamicBoldStyle
            optionHeight={56}
            options={[t('messaging:never'), t('messaging:onDate')].map((title, id) => ({
              id,
              title,
            }))}
            selectedOption={Number(hasEnd)}
            onSelectOption={position => setHasEnd(position === 1)}
          />
        </>
      )}
      {isRepeating && hasEnd && (
        <KitDatePicker
          label={t('messaging:date')}
          date={end}
          minimumDate={startDate}
          onChange={(_, date) => date && setEnd(date)}
        />
      )}
    </FormPage>
  );
}

/**
 * Midnight in the time zone of the device, which drops any time of day that the date carries.
 */
const startOfDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate());
