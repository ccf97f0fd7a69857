import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { chatReducer } from './chatSlice';
import { systemReducer } from './systemSlice';

/** The state of the chat. All roots share it, and it stays while none of them is open. */
const chatStore = configureStore({
  reducer: combineReducers({ system: systemReducer, chat: chatReducer }),
  // the channels and messages are objects of the SDK, which these checks don't accept
  middleware: defaults => defaults({ serializableCheck: false, immutableCheck: false }),
});

export default chatStore;

export const getStore = () => chatStore;

export const getSystemState = () => chatStore.getState().system;

export type ChatRootState = ReturnType<typeof chatStore.getState>;
export type ChatDispatch = typeof chatStore.dispatch;

/** An asynchronous action. */
export type ChatThunk<Result = Promise<boolean>> = (
  dispatch: ChatDispatch,
  getState: () => ChatRootState,
) => Result;
