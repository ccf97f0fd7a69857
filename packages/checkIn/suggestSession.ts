import { CheckInService } from '~/service/CheckInService';
import type { ReadOptions } from '~/service/readResource';

interface Person {
  appKey: string;
  eventId: string;
  /** Of the account. */
  personId: string;
}

/** The session of an event that suits somebody. People can choose one, so a failure doesn't matter. */
export async function suggestSession(read: ReadOptions, { appKey, eventId, personId }: Person) {
  const { body } = await CheckInService.GetSuggestedSessions({
    ...read,
    filters: [
      ['app_key', appKey],
      ['event.id', eventId],
      ['end-user.id', personId],
    ],
  });
  return body?._embedded?.sessions?.[0];
}
