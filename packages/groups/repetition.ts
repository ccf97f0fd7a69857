/*
 * Turns the RRULE line of an event into a translated sentence. The line is split into its named
 * parts, and FREQ picks the formatter that words them. A rule that can't be worded gives an empty
 * string or, for months, a general text, so callers must expect both.
 */
import { dateFormats, inZone } from '~/kit/dates';
import i18n from '~/kit/i18n';
import { getFullDayName } from '~/listItems/groupSchedule';

const { t } = i18n;

/** The parts of a recurrence rule (RRULE) of iCalendar. */
type Rule = Partial<Record<'FREQ' | 'INTERVAL' | 'BYDAY' | 'BYMONTHDAY' | 'BYMONTH', string>>;

/**
 * Nothing is put between the two pieces, so the translations have to bring the space.
 */
const every = (what: string) => t('groups:frequency.every') + what;

const ordinal = (count: string) => t('common:key', { count: Number(count), ordinal: true });

/**
 * False for a missing day, for days counted from the end such as -1, and for lists such as "1,15",
 * which become NaN.
 */
const isDayOfMonth = (day?: string): day is string => Number(day) > 0;

const formatters: Record<string, (rule: Rule) => string> = {
  DAILY: () => every(t('groups:frequency.day')),

  WEEKLY({ INTERVAL, BYDAY }) {
    const count = Number(INTERVAL ?? 1);
    const interval =
      count > 1 ? t('groups:frequency.weeks_interval', { count }) : t('groups:frequency.week');
    const days = BYDAY?.split(',').map(getFullDayName).join(', ');
    return every(days ? t('groups:frequency.weekly_on', { interval, days }) : interval);
  },

  MONTHLY({ BYDAY = '', BYMONTHDAY }) {
    // "+2TU" gives the position "+2" and the code "TU". A list such as "MO,WE" doesn't match and
    // leaves both without a value.
    const [, position = '', code] = /^([+-]?\d+)?([A-Z]{2})$/.exec(BYDAY) ?? [];
    const weekday = getFullDayName(code);
    if (weekday && position === '-1') {
      return t('groups:frequency_monthly_on_last_dayweek', { weekday });
    }
    if (weekday && !position.startsWith('-')) {
      const day = position && `${ordinal(position)} `;
      return every(t('groups:frequency.monthly_on', { day, weekday }));
    }
    if (!BYDAY && isDayOfMonth(BYMONTHDAY)) {
      return every(t('groups:frequency.monthly_on_day', { day: ordinal(BYMONTHDAY) }));
    }
    return t('groups:frequency_monthly');
  },

  YEARLY({ BYMONTH, BYMONTHDAY }) {
    if (!BYMONTH || !isDayOfMonth(BYMONTHDAY)) return '';
    // BYMONTH counts from 1 but `month()` from 0, so 1 becomes 0, January.
    const month = inZone(new Date())
      .month(Number(BYMONTH) - 1)
      .format(dateFormats.month);
    return every(t('groups:frequency.yearly_on', { month, day: ordinal(BYMONTHDAY) }));
  },
};

/** The text for how an event repeats, such as "Every week on Friday", from its iCalendar lines. */
export function getGroupEventFrequencyFromRRule(lines?: readonly string[] | null) {
  const [, text = ''] = lines?.find(line => line.startsWith('RRULE:'))?.split(':') ?? [];
  // "FREQ=WEEKLY;BYDAY=FR" becomes `{ FREQ: 'WEEKLY', BYDAY: 'FR' }`. Parts that no formatter
  // reads, such as UNTIL, don't show in the text.
  const rule: Rule = Object.fromEntries(text.split(';').map(part => part.split('=')));
  // only weeks have a text for a longer interval, such as "Every 2 weeks"
  if (Number(rule.INTERVAL ?? 1) > 1 && rule.FREQ !== 'WEEKLY') return '';
  return formatters[rule.FREQ ?? '']?.(rule) ?? '';
}
