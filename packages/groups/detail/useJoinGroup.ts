/*
 * Carries out the action that the page offers. For signed-in people act starts the matching write
 * at once; for guests it opens the sign-in and remembers the wish, and an effect runs it when a
 * token and a decided action are there. Each write passes its response through confirm, which
 * looks up the real state if the answer may have been lost. Apart from that, the hook watches the
 * action leave 'pending' to announce what the managers decided.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import { useWrite } from '~/auth/useWrite';
import { ChatService, isSuccess } from '~/chatCore/service/ChatService';
import { setInviteAccepted } from '~/chatCore/store/chatSlice';
import { usePrevious } from '~/kit/hooks/usePrevious';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';
import { isTemporary, isUnauthorized } from '~/kit/utilities/failures';
import { mayBeDone, type ServiceResponse } from '~/service/ServiceResponse';

import { GroupsService } from '../services/GroupsService';
import { loadGroup } from '../useGroup';
import { isActive } from './groupAction';
import { loadJoinRequest } from './groupLoaders';
import type { GroupPage } from './useGroupPage';

/** Somebody, perhaps the same person on another device, has done it already. */
const alreadyDone = 409;

/** After these the same invitation can still be accepted. */
const canTryAgain = (response: ServiceResponse) =>
  isTemporary(response) || isUnauthorized(response);

/** Asks whether a request was successful whose answer may have been lost. */
async function confirm(
  response: ServiceResponse,
  isDone: () => Promise<boolean>,
): Promise<ServiceResponse> {
  // A check that fails itself counts as not done, so the caller gets the first response with its
  // error.
  const wasDone = mayBeDone(response) && (await isDone().catch(() => false));
  return wasDone ? { status: 200 } : response;
}

/**
 * Lets people into a group, or asks its managers. Guests sign in first; then the page does what they
 * wanted, as soon as it knows them.
 */
export function useJoinGroup(page: GroupPage) {
  const { t } = useTranslation('groups');
  const dispatch = useDispatch();
  const { app, tokens, user, dispatchEvent } = useShellContext();
  const { running, write } = useWrite<'join' | 'request' | 'accept'>();
  const [isSigningIn, setSigningIn] = useState(false);
  const [isWanted, setWanted] = useState(false);
  const isSignedIn = Boolean(tokens.user);
  const { group, action, invitation, joinRequest, isMember } = page;

  // Builds the function that turns a failed response into a message. Status 409 gives none, as the
  // person already has what they asked for.
  const explain =
    (message: string) =>
    ({ status }: ServiceResponse) =>
      status === alreadyDone ? undefined : message;

  // Loads the group again and looks for an active membership. The assertions on group and user
  // hold because run checks both before it starts a write.
  async function hasJoined(token: string) {
    const { _embedded } = await loadGroup({ id: group!.id, token });
    const membership = _embedded?.['group-members']?.find(
      member => member._embedded?.['end-user']?.id === user!.id,
    );
    return Boolean(membership && isActive(membership));
  }

  async function hasAsked(token: string) {
    const latest = await loadJoinRequest({ groupId: group!.id, appKey: app.appKey, token });
    // Just 'pending' proves that the request arrived; an older, denied one must not pass for the
    // new one.
    return latest?.status === 'pending';
  }

  // The keys are values of GroupAction, and run looks them up by page.action. 'view', 'pending'
  // and 'closed' have no entry, so run does nothing for them.
  const actions = {
    join: (ids: { groupId: string; endUserId: string }) =>
      write('join', {
        send: async token =>
          confirm(await GroupsService.CreateGroupMember({ ...ids, token }), () => hasJoined(token)),
        invalidates: ['group'],
        message: t('messageYouJoinedGroup', { group: group?.name }),
        explain: explain(t('errorUnableToJoinGroup')),
      }),

    request: (ids: { groupId: string; endUserId: string }) =>
      write('request', {
        send: async token =>
          confirm(await GroupsService.CreateJoinRequest({ ...ids, token }), () => hasAsked(token)),
        invalidates: ['group', 'join-request'],
        message: t('requestToJoinSent'),
        explain: explain(t('errorMessage')),
      }),

    accept: () =>
      write('accept', {
        async send(token) {
          const answer = { accepted: true };
          const result = await ChatService.patch('channel-invite', invitation!, answer, token);
          const { data: body, ...response } = result;
          // The invitation is spent after a success as well as after a lasting failure. The page
          // then turns to another unused one, or to what the group offers without any. After a
          // temporary or unauthorized failure it stays for another try.
          if (!canTryAgain(response)) page.forgetInvitation(invitation!);
          return confirm({ ...response, body }, () => hasJoined(token));
        },
        // Also accepts the bare status 200 that confirm returns when the membership turned out to
        // be active.
        isDone: ({ status = 0 }) => isSuccess({ status }),
        invalidates: ['group'],
        explain(response) {
          // An expired invitation is told apart by status 400 together with the text of the
          // message; other failures with 400 get the general explanation.
          const isExpired = response.status === 400 && /has expired/.test(response.message ?? '');
          if (!isExpired) return explain(t('errorMessage'))(response);
          const isClosed = group?.enrollment_type === 'closed';
          return t(isClosed ? 'expiredInvitationClosedGroup' : 'expiredInvitation');
        },
        onDone() {
          if (hostPlatform === 'web') dispatch(setInviteAccepted(true));
        },
      }),
  };

  async function run() {
    // Reads the action of the present render, so what happens after a sign-in can differ from what
    // the guest pressed: someone who pressed 'join' but is a member already gets 'view', and
    // nothing is written.
    if (group && user?.id && action && action in actions)
      await actions[action as keyof typeof actions]({ groupId: group.id, endUserId: user.id });
  }

  function act() {
    if (isSignedIn) return void run();
    setWanted(true);
    setSigningIn(true);
  }

  // An undefined action means that the page is still finding out about the new person, so the wish
  // waits for it.
  const isReady = isWanted && isSignedIn && action !== undefined;
  // As an effect event it sees the latest run, while the effect depends on isReady alone and
  // doesn't start again with each render. The wish is cleared after the write, which keeps isBusy
  // true until then.
  const resume = useEffectEvent(() => void run().then(() => setWanted(false)));
  useEffect(() => {
    if (isReady) resume();
  }, [isReady]);

  // the managers' answer can come while the page is open
  const wasPending = usePrevious(action) === 'pending';
  // From 'pending' to an active membership means let in; from 'pending' to a denied request means
  // refused. In other cases the value is falsy and nothing is announced.
  const answer =
    wasPending && isMember
      ? t('messageYouJoinedGroup', { group: group?.name })
      : wasPending && joinRequest?.status === 'denied' && t('requestToJoinDenied');
  const announce = useEffectEvent((payload: string) =>
    dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload }),
  );
  useEffect(() => {
    if (answer) announce(answer);
  }, [answer]);

  return {
    act,
    isBusy: Boolean(running) || isWanted,
    signIn: {
      isVisible: isSigningIn,
      onClose() {
        setSigningIn(false);
        // The dialog may also close because the sign-in worked. Then the wish has to stay, or the
        // effect would have nothing to resume.
        if (!isSignedIn) setWanted(false); // closed by hand
      },
    },
  };
}
