import type { PeopleProfile } from '~/service/PeopleService';

const hourMs = 3_600_000;

/** Whether somebody was added within the last hour, or at an unknown time. */
export const isNewProfile = ({ created_at = '' }: PeopleProfile) =>
  !(Date.now() - Date.parse(created_at) >= hourMs);
