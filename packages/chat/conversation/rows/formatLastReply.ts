import { inZone } from '~/kit/dates';

/** For example "today at 3:07 PM", "Tuesday at 9:00 AM" or "March 3rd at 9:00 AM". */
export function formatLastReply(time: number) {
  const today = inZone(Date.now()).startOf('day');
  const reply = inZone(time);
  const daysAgo = today.diff(reply.clone().startOf('day'), 'days');
  if (daysAgo < 1) return reply.format('[today at] h:mm A');
  if (daysAgo === 1) return reply.format('[yesterday at] h:mm A');
  return reply.format(daysAgo < 7 ? 'dddd [at] h:mm A' : 'MMMM Do [at] h:mm A');
}
