/*
 * Collects the profile ids of the check-ins, loads those profiles in parts and keeps them in a map
 * by id, which getProfile and getPerson read. The load is repeated every minute, and starts under
 * another key when the set of ids changes.
 */
import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import type { CheckIn } from '~/service/CheckInService';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';

import { useKioskLoad } from '../useKioskLoad';

const pageSize = 100;
const everyMs = 60_000;

/**
 * The current profiles of people who are checked in, with their photos and notes. Check-ins have only
 * their names. After a failure the last profiles stay.
 */
export function useSnapshotProfiles(checkIns: CheckIn[]) {
  const { orgKey } = useShellContext().app;
  // A check-in without a snapshot gives an empty list, which flatMap drops.
  const ids = checkIns.flatMap(({ _embedded }) => _embedded?.['profile-snapshot']?.id ?? []);
  // Without ids the key is false, so there is nothing to ask for. The Set keeps somebody with
  // several check-ins from being asked for twice.
  const { data, isLoading } = useKioskLoad(
    ids.length > 0 && ['snapshot-profiles', orgKey, [...new Set(ids)].join(',')],
    async ({ token }, orgKey, ids) => {
      const all = ids.split(',');
      // 250 ids make three parts, of 100, 100 and 50. A part is never larger than the page size in
      // query, so one page has room for its whole answer.
      const parts = Array.from({ length: Math.ceil(all.length / pageSize) }, (_, index) =>
        all.slice(index * pageSize, (index + 1) * pageSize),
      );
      // If one part rejects, the whole load does, so a map with some people missing is never
      // returned.
      const pages = await Promise.all(parts.map(part => query(token, orgKey, part)));
      return new Map(pages.flat().map(profile => [profile.id, profile]));
    },
    { keepsLast: true, every: everyMs },
  );
  const getProfile = ({ _embedded }: CheckIn): PeopleProfile | undefined =>
    data?.get(_embedded?.['profile-snapshot']?.id ?? '');
  return {
    isLoading,
    getProfile,
    /** The name at the check-in, and the current photo. */
    getPerson: (checkIn: CheckIn): PeopleProfile => ({
      id: checkIn.id,
      ...checkIn._embedded?.['profile-snapshot'],
      _embedded: getProfile(checkIn)?._embedded,
    }),
  };
}

export type SnapshotProfiles = ReturnType<typeof useSnapshotProfiles>;

async function query(token: string, orgKey: string, ids: string[]) {
  const response = await PeopleService.ProfileQuery({
    token,
    body: {
      filters: [
        { field: 'org_key', value: orgKey },
        { field: 'id', value: ids.join(',') },
      ],
    },
    pages: [['size', pageSize]],
  });
  return bodyOf(response)?._embedded?.profiles ?? [];
}
