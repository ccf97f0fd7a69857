import { dateFormats, dateFormatter } from '~/kit/dates';
import i18n from '~/kit/i18n';

export const Time = { Second: 1000, Minute: 60_000, Hour: 3_600_000, Day: 86_400_000 } as const;

/** The end of the day that begins `days` after today, in milliseconds. */
function endOfDay(days: number) {
  const date = new Date();
  date.setHours(23, 59, 59, 999);
  return date.setDate(date.getDate() + days);
}

/** Completes "Notifications silenced until …". `end` is in milliseconds. */
export function getSnoozeUntilText(end: number) {
  if (end > Date.now() + 2 * Time.Day) return i18n.t('messaging:untilYouTurnThemBackOn');
  const time = dateFormatter(end, dateFormats.meetingTime);
  if (end > endOfDay(-1) && end < endOfDay(0)) return time;
  if (end > endOfDay(-1) && end < endOfDay(1)) return i18n.t('messaging:tomorrowAt', { time });
  return i18n.t('messaging:dayAt', { day: dateFormatter(end, 'MMMM D'), time });
}
