/*
 * Turns the user's two permissions into a list of choices and opens the screen of the one that is
 * picked. The list is empty when neither is granted.
 */
import { useSelector } from 'react-redux';

import {
  canCreateChannelsSelector,
  canCreateDirectMessageSelector,
} from '~/chatCore/store/chatSelectors';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';

const { CREATE_CHANNEL_MODAL, CREATE_DIRECT_MODAL } = chatConstants;

/**
 * With as const the screen, label and icon keep their literal types, from which NewConversation is
 * built. When both kinds are allowed this one comes first, so its label is the one on the floating
 * button.
 */
const newMessage = { screen: CREATE_DIRECT_MODAL, label: 'newMessage', icon: 'edit' } as const;
const newGroup = { screen: CREATE_CHANNEL_MODAL, label: 'newGroup', icon: 'group' } as const;

export type NewConversation = typeof newMessage | typeof newGroup;

/** The kinds of conversations that the user may start, and a function that starts one. */
export function useCreate() {
  const chat = useChatNavigation();
  const canMessage = useSelector(canCreateDirectMessageSelector);
  const canCreateGroup = useSelector(canCreateChannelsSelector);
  return {
    choices: [...(canMessage ? [newMessage] : []), ...(canCreateGroup ? [newGroup] : [])],
    create: ({ screen }: NewConversation) => chat.open(screen),
  };
}
