import { useRef } from 'react';

import { useShellContext } from '~/kit/ShellContext';
import type { PeopleProfile } from '~/service/PeopleService';
import { isLost, type ServiceResponse } from '~/service/ServiceResponse';

import { useCheckInContext } from '../CheckInContext';
import { createLink, findLink, type HouseholdLink } from './householdLinks';

type Answer = ServiceResponse<PeopleProfile>;

interface NewProfile {
  create(): Promise<Answer>;
  /**
   * Looks for the profile if the response to `create` was lost. Only for people without contact data:
   * the service accepts nobody else twice.
   */
  find?(): Promise<Answer>;
}

/**
 * Adds somebody outside the household, in two steps: a profile, and its link to the household. After a
 * failure, the next attempt sends only what is missing.
 */
export function useLinkedProfile(type: HouseholdLink['type']) {
  const { orgKey } = useShellContext().app;
  const { selectedHousehold } = useCheckInContext();
  const added = useRef<PeopleProfile>(undefined);
  /** The steps whose responses were lost. */
  const isUnclear = useRef({ profile: false, link: false });

  async function addProfile({ create, find }: NewProfile): Promise<Answer> {
    const found = isUnclear.current.profile && (await find?.());
    // without an answer, nobody knows whether there is a profile
    if (found && (found.body || isLost(found))) return found;
    const created = await create();
    isUnclear.current.profile = isLost(created);
    return created;
  }

  return async (token: string, profile: NewProfile): Promise<Answer> => {
    if (!selectedHousehold) return { ok: false };
    if (!added.current) {
      const answer = await addProfile(profile);
      if (!answer.body) return answer;
      added.current = answer.body;
    }
    const body = added.current;
    const link = { type, profileId: body.id, householdId: selectedHousehold.id };
    if (isUnclear.current.link) {
      const found = await findLink(link, { orgKey, token }).catch(() => null);
      if (found === null) return { status: 0, ok: false };
      if (found) return { status: 201, body };
    }
    const answer = await createLink(link, token);
    isUnclear.current.link = isLost(answer);
    return answer.status === 201 ? { status: 201, body } : { ...answer, body: undefined };
  };
}
