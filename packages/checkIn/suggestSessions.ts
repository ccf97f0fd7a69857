import { CheckInService } from '~/service/CheckInService';
import type { PeopleProfile } from '~/service/PeopleService';
import type { ReadOptions } from '~/service/readResource';

import { endUserIdOf } from './endUserIdOf';

/**
 * The sessions of an event that suit people, for those who have one. People can choose another, so a
 * failure doesn't matter.
 */
export async function suggestSessions(
  read: ReadOptions,
  { appKey, eventId }: { appKey: string; eventId: string },
  profiles: PeopleProfile[],
) {
  const found = await Promise.all(
    profiles.map(async profile => {
      const personId = endUserIdOf(profile);
      if (!personId) return [];
      const { body } = await CheckInService.GetSuggestedSessions({
        ...read,
        filters: [
          ['app_key', appKey],
          ['event.id', eventId],
          ['end-user.id', personId],
        ],
      });
      const session = body?._embedded?.sessions?.[0];
      return session ? [{ profile, session }] : [];
    }),
  );
  return found.flat();
}
