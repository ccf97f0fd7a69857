import { invalidate } from '~/kit/loading/invalidate';

/** The loads that show who is where. A check-in or a check-out changes all of them. */
export const attendanceLoads = [
  'roll',
  'family-check-ins',
  'household',
  'open-sessions',
  'nearby-events',
  'recent-event',
];

export const invalidateAttendance = () => attendanceLoads.forEach(name => invalidate(name));
