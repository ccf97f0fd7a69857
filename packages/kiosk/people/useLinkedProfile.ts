import { useRef } from 'react';

import { useShellContext } from '~/kit/ShellContext';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';
import { isSaved, mayBeDone, type ServiceResponse } from '~/service/ServiceResponse';

import { useCheckInContext } from '../CheckInContext';
import { findNewGuest } from './findNewGuest';
import { createLink, findLink, type HouseholdLink } from './householdLinks';

type NewProfile = Parameters<typeof PeopleService.CreateProfile>[0]['body'];
type Answer = ServiceResponse<PeopleProfile>;

/**
 * Adds somebody outside the household, in two steps: a profile, and its link to the household. After a
 * failure, the next attempt sends only what is missing, and what people have changed meanwhile.
 */
export function useLinkedProfile(type: HouseholdLink['type']) {
  const { orgKey } = useShellContext().app;
  const { selectedHousehold } = useCheckInContext();
  const added = useRef<PeopleProfile>(undefined);
  const sent = useRef<NewProfile>(undefined);
  /** The steps that have failed, though the service may have done them. */
  const isUnclear = useRef({ profile: false, link: false });

  async function addProfile(token: string, body: NewProfile): Promise<Answer> {
    // the service accepts nobody twice who has contact data, as trusted people do
    if (type === 'guest' && sent.current && isUnclear.current.profile) {
      const found = await findNewGuest(sent.current, { orgKey, token });
      // without an answer, nobody knows whether there is a profile
      if (found.body || mayBeDone(found)) return found;
    }
    sent.current = body;
    const created = await PeopleService.CreateProfile({ token, body });
    isUnclear.current.profile = mayBeDone(created);
    return created;
  }

  async function addLink(token: string, profile: PeopleProfile, householdId: string) {
    const link = { type, profileId: profile.id, householdId };
    if (isUnclear.current.link) {
      const found = await findLink(link, { orgKey, token }).catch(() => null);
      if (found === null) return { status: 0, ok: false };
      if (found) return { status: 201 };
    }
    const answer = await createLink(link, token);
    isUnclear.current.link = mayBeDone(answer);
    return answer;
  }

  return async (token: string, body: NewProfile): Promise<Answer> => {
    if (!selectedHousehold) return { ok: false };
    if (!added.current) {
      const answer = await addProfile(token, body);
      if (!answer.body) return answer;
      added.current = answer.body;
    }
    const profile = added.current;
    if (JSON.stringify(body) !== JSON.stringify(sent.current)) {
      const answer = await PeopleService.UpdateProfile({
        token,
        id: profile.id,
        body: { ...body, _embedded: undefined },
      });
      if (!isSaved(answer)) return { ...answer, body: undefined };
      sent.current = body;
    }
    const link = await addLink(token, profile, selectedHousehold.id);
    return link.status === 201 ? { status: 201, body: profile } : { ...link, body: undefined };
  };
}
