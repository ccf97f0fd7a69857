/*
 * Shows the summary kept in the store as a long snack and then clears it, so that each one appears
 * once.
 */
import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { addedUsersSelector } from '~/chatCore/store/chatSelectors';
import { setAddedUsers } from '~/chatCore/store/chatSlice';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { KitSnack } from '~/kit/KitComponents';

/** Says who was invited and who was not, once the service has answered. */
export function useInviteSummary(show: (text: string, duration: number) => void) {
  const dispatch = useDispatch<ChatDispatch>();
  const summary = useSelector(addedUsersSelector);
  // As an effect event it sees the latest show without making it a dependency, so a new callback
  // doesn't repeat the snack.
  const showOnce = useEffectEvent((text: string) => {
    show(text, KitSnack.duration.LONG);
    dispatch(setAddedUsers(null));
  });
  useEffect(() => {
    if (summary) showOnce(summary);
  }, [summary]);
}
