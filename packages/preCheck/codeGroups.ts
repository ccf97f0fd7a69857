import type { CheckIn } from '~/service/CheckInService';
import type { PeopleProfile } from '~/service/PeopleService';

/** The people who were checked in together. */
export interface CodeGroup {
  code: string;
  /** The oldest comes first. */
  records: CheckIn[];
}

/** Groups check-ins by their security code, the oldest first. */
export function groupByCode(checkIns: CheckIn[]): CodeGroup[] {
  const groups = new Map<string, CheckIn[]>();
  const timeOf = ({ created_at = '' }: CheckIn) => Date.parse(created_at);
  for (const checkIn of [...checkIns].sort((one, other) => timeOf(one) - timeOf(other))) {
    const code = checkIn.label_code;
    if (code) groups.set(code, [...(groups.get(code) ?? []), checkIn]);
  }
  return [...groups].map(([code, records]) => ({ code, records }));
}

export const getPeople = (records: CheckIn[], profiles: PeopleProfile[]) =>
  profiles.filter(({ id }) =>
    records.some(({ _embedded }) => _embedded?.['profile-snapshot']?.id === id),
  );
