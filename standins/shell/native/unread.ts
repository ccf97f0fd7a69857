/*
 * Shares the unread message count, initially 0, with React components.
 */
import { createStore } from '../store';

const store = createStore({ messages: 0 });

export const useUnreadMessages = () => store.useState().messages;

export const setUnreadMessages = (messages: number) => store.set({ messages });
