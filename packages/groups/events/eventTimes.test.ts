/*
 * Checks the arithmetic of event times where it is easy to get wrong: past midnight, over several
 * days, between time zones and when the clocks change. Most cases write times as "10 2300", a day
 * of June 2027 and a clock time, and compare whole results.
 */
import {
  adjustEndTime,
  type EventTimes,
  getDefaultTimes,
  getEventDuration,
  moveStart,
  passesTimeRangeValidation,
  readTimes,
  setAllDay,
  toTimeFields,
} from './eventTimes';

/**
 * Month 5 is June. Noon matches the days that readMoment builds; toEqual compares exact moments,
 * so another hour would fail.
 */
const day = (date: number) => new Date(2027, 5, date, 12);
const times = (start: string, end: string): EventTimes => {
  const [startDay, startTime] = start.split(' ');
  const [endDay, endTime] = end.split(' ');
  return { startDay: day(Number(startDay)), startTime, endDay: day(Number(endDay)), endTime };
};

// Denver is six hours behind UTC in June, so 04:30Z is 22:30 on the 10th. The last case is exactly
// 23:00 and stays there.
test.each([
  ['2027-06-11T04:30:00Z', times('10 2300', '11 0000')],
  ['2027-06-11T05:30:00Z', times('11 0000', '11 0100')],
  ['2027-06-11T05:00:00Z', times('10 2300', '11 0000')],
])('a new event at %s is ahead, and as long as an hour', (now, expected) => {
  expect(getDefaultTimes('America/Denver', now)).toEqual(expected);
});

// Three hours from 2230 are 1350 + 180 = 1530 minutes, which is 0130 a day later. The weekend
// lasts 2520 minutes, more than a day, so it keeps its two days and its end time.
test.each([
  ['three hours', times('10 1900', '10 2200'), { startTime: '2230' }, times('10 2230', '11 0130')],
  ['a night', times('10 2200', '11 0100'), { startTime: '1900' }, times('10 1900', '10 2200')],
  ['a weekend', times('11 1800', '13 1200'), { startDay: day(18) }, times('18 1800', '20 1200')],
  ['a weekend', times('11 1800', '13 1200'), { startTime: '2000' }, times('11 2000', '13 1200')],
])('%s stays as long when its start moves', (_, before, change, after) => {
  expect(moveStart(before, change)).toEqual(after);
});

test.each([
  ['an hour until midnight', times('10 2300', '11 0000'), times('10 0000', '10 2359')],
  ['an evening', times('10 1900', '10 2200'), times('10 0000', '10 2359')],
  ['a weekend', times('11 1800', '13 1200'), times('11 0000', '13 2359')],
])('%s can last all day, and gets its times back', (_, timed, allDay) => {
  expect(setAllDay(timed, true, timed)).toEqual(allDay);
  // The first case has shrunk to one day, so its end is rebuilt from the timed length: 2300 plus
  // 60 minutes is midnight on the 11th.
  expect(setAllDay(allDay, false, timed)).toEqual(timed);
});

test('an event that lasts all day ends with its last day', () => {
  const retreat = {
    id: '1',
    title: '',
    start_at: '2027-06-10T16:00:00Z',
    end_at: '2027-06-12T17:00:00Z',
  };
  expect(readTimes({ ...retreat, all_day: true }, 'America/Denver').endTime).toBe('2359');
});

test('the service gets the times of the time zone of the event', () => {
  const fields = {
    start_at: '2027-06-10T17:00:00Z',
    end_at: '2027-06-10T18:30:00Z',
    event_duration: 90,
    timezone: 'Europe/Lisbon',
  };
  const shown = times('10 1800', '10 1930');
  expect(toTimeFields(shown, fields.timezone)).toEqual(fields);
  expect(readTimes({ id: '1', title: '', ...fields }, fields.timezone)).toEqual(shown);
});

test('a night in which the clocks go forward is an hour shorter', () => {
  const [night, morning] = [new Date(2027, 2, 13), new Date(2027, 2, 14)];
  // The clocks skip from 2 to 3 that morning, so four hours on the clock are 180 real minutes.
  expect(getEventDuration(night, '2300', morning, '0300', 'America/Denver')).toBe(180);
  expect(getEventDuration(morning, '2300', morning, '0000', 'America/Denver')).toBeUndefined();
  // These January days must not matter: the verdict changes with the last two arguments alone.
  const [late, early] = [new Date(2027, 0, 1, 23), new Date(2027, 0, 2, 0)];
  expect(passesTimeRangeValidation(late, early, night, night)).toBe(false);
  expect(passesTimeRangeValidation(late, early, night, morning)).toBe(true);
  expect(adjustEndTime('0015', -30)).toBe('2345');
});
