import { inZone } from '~/kit/dates';
import i18n from '~/kit/i18n';

/** For example "today at 3:07 PM", "Tuesday at 9:00 AM" or "March 3rd at 9:00 AM". */
export function formatLastReply(repliedAt: number) {
  const today = inZone(Date.now()).startOf('day');
  const reply = inZone(repliedAt);
  const time = reply.format('h:mm A');
  const daysAgo = today.diff(reply.clone().startOf('day'), 'days');
  if (daysAgo < 1) return i18n.t('messaging:todayAt', { time });
  if (daysAgo === 1) return i18n.t('messaging:yesterdayAt', { time });
  return i18n.t('messaging:dayAt', { day: reply.format(daysAgo < 7 ? 'dddd' : 'MMMM Do'), time });
}
