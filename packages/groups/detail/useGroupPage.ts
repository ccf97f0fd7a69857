/*
 * Works out what a group's page shows this viewer. The group is loaded first and the viewer's
 * membership is looked up in it; that membership then decides which further load may run: the
 * channel, the invitation or the join request. Their results meet in getGroupAction, which picks
 * the action. They also set the waiting flag, which feeds back into the group's load and makes it
 * poll.
 */
import { useState } from 'react';

import { useUserId } from '~/auth/useUserId';
import { useUserLoad } from '~/auth/useUserLoad';
import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { useLoad } from '~/kit/loading/useLoad';
import { useIsInView } from '~/kit/navigation/useIsInView';
import { useShellContext } from '~/kit/ShellContext';

import { loadGroup } from '../useGroup';
import { getGroupAction, isActive } from './groupAction';
import { loadGroupChannel, loadInvitation, loadJoinRequest } from './groupLoaders';

/** How often the page asks for an answer of the managers. */
const pollMs = 3000;

/**
 * Loads a group, and what decides about its button for this viewer. The group keeps loading anew while
 * the viewer waits to be let in.
 */
export function useGroupPage(id: string | undefined, linkedInvitation?: string) {
  const { app, tokens } = useShellContext();
  const userId = useUserId();
  const { appKey } = app;
  const { getValidatedUserToken } = useValidatedUserToken();
  const [isWaiting, setWaiting] = useState(false);
  const [used, setUsed] = useState<readonly string[]>([]);
  const isInView = useIsInView();

  const load = useLoad(
    id && ['group', id],
    async ({ signal }, groupId) =>
      loadGroup({ id: groupId, token: await getValidatedUserToken(), signal }),
    { keepsLast: false, every: isWaiting && isInView ? pollMs : undefined },
  );

  useOnChange(isInView, () => {
    if (isInView) load.reload();
  });

  // another person's first load takes a moment, in which the page stays
  const [last, setLast] = useState(load.data);
  // Setting state while rendering is fine here because the condition fails as soon as `last` holds
  // the same data.
  if (load.data && load.data !== last) setLast(load.data);
  // The kept group counts only for the same id, so moving to another group doesn't show the
  // previous one.
  const group = load.data ?? (last?.id === id ? last : undefined);

  const isSignedIn = Boolean(tokens.user);
  // Searched in load.data and not in `group`: the kept group may have been loaded for somebody
  // else.
  const membership = userId
    ? load.data?._embedded?.['group-members']?.find(
        ({ _embedded }) => _embedded?.['end-user']?.id === userId,
      )
    : undefined;
  const isMember = Boolean(membership && isActive(membership));
  // A membership with a status other than 'active' counts as an invitation; one without a status
  // is active.
  const isInvited = Boolean(membership) && !isMember;
  const canAsk =
    isSignedIn && Boolean(userId) && !isMember && load.data?.enrollment_type === 'request_to_join';

  const channel = useUserLoad(
    isMember && id && ['group-channel', id],
    ({ token }, groupId) => loadGroupChannel({ groupId, appKey, token }),
    { keepsLast: false, retries: true },
  );

  const profile = membership?._embedded?.['end-user']?._embedded?.profiles?.[0];
  // The key stays falsy until there is a profile, which is what makes `profile!` below hold.
  const ownInvitation = useUserLoad(
    isInvited && profile && id && ['group-invitation', id],
    ({ token }, groupId) => loadInvitation(profile!, { groupId, appKey, token }),
    { keepsLast: false, retries: true },
  );

  const request = useUserLoad(
    canAsk && id && ['join-request', id],
    (read, groupId) => loadJoinRequest({ groupId, appKey, ...read }),
    {
      keepsLast: false,
      retries: true,
      // Polling ends when the request is denied, when there is none, or when the page is out of
      // view.
      every: latest => (latest && latest.status !== 'denied' && isInView ? pollMs : undefined),
    },
  );
  // A failed load counts as no request. With undefined instead, getGroupAction could not decide
  // for a group that takes requests.
  const joinRequest = canAsk && request.status !== 'failed' ? request.data : null;

  const waits = isInvited || Boolean(joinRequest && joinRequest.status !== 'denied');
  if (waits !== isWaiting) setWaiting(waits);

  // The viewer's own invitation goes before the linked one. With 'a' as own, 'b' as linked and 'a'
  // used, the result is 'b'.
  const unused = [ownInvitation.data, linkedInvitation].find(one => one && !used.includes(one));
  const isLookingForInvitation =
    isInvited && Boolean(profile) && ownInvitation.status === 'loading';
  // Someone signed in whose user id is still missing would look like a non-member, so the action
  // waits for the id.
  const isViewerKnown = Boolean(load.data) && (!isSignedIn || Boolean(userId));

  return {
    load,
    group,
    isMember,
    channelUrl: channel.data?.id,
    invitation: unused,
    joinRequest,
    action:
      group && isViewerKnown
        ? getGroupAction({
            group,
            membership,
            invitation: isLookingForInvitation ? undefined : (unused ?? null),
            joinRequest,
          })
        : undefined,
    /** Nobody can accept this invitation again. */
    forgetInvitation: (invitation: string) => setUsed([...used, invitation]),
  };
}

export type GroupPage = ReturnType<typeof useGroupPage>;
