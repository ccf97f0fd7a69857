/*
 * Creates a profile and then links it to the selected household, remembering in refs how far it
 * got. A retry through the same mounted component therefore skips a finished profile and, after a
 * lost link response, looks for the link before sending it again.
 */
import { useRef } from 'react';

import { useShellContext } from '~/kit/ShellContext';
import type { PeopleProfile } from '~/service/PeopleService';
import { isLost, type ServiceResponse } from '~/service/ServiceResponse';

import { useCheckInContext } from './CheckInContext';
import { createLink, findLink, type HouseholdLink } from './householdLinks';

/**
 * Adds somebody outside the household, in two steps: a profile, and its link to the household. After a
 * failure, the next attempt sends only what is missing.
 */
export function useLinkedProfile(type: HouseholdLink['type']) {
  const { orgKey } = useShellContext().app;
  const { selectedHousehold } = useCheckInContext();
  const added = useRef<PeopleProfile>(undefined);
  const isLinkUnclear = useRef(false);

  return async (
    token: string,
    create: () => Promise<ServiceResponse<PeopleProfile>>,
  ): Promise<ServiceResponse<PeopleProfile>> => {
    if (!selectedHousehold) return { ok: false };
    if (!added.current) {
      const created = await create();
      if (!created.body) return created;
      // Stored before the link is tried, so a failing link can't lead to a second profile on the
      // next attempt.
      added.current = created.body;
    }
    const body = added.current;
    const link = { type, profileId: body.id, householdId: selectedHousehold.id };
    // A failed search counts as "not found", and the link is then sent again.
    if (isLinkUnclear.current && (await findLink(link, { orgKey, token }).catch(() => undefined)))
      return { status: 201, body };
    const answer = await createLink(link, token);
    isLinkUnclear.current = isLost(answer);
    // Callers get the profile as the body on success only; a failed link keeps its status but
    // never passes its own body off as a profile.
    return answer.status === 201 ? { status: 201, body } : { ...answer, body: undefined };
  };
}
