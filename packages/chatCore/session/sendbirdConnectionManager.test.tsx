/*
 * Mounts the hook three times on the real store and unmounts the consumers from the middle, the
 * end and the start of the list. The store and the list are module state, so the test must finish
 * with no consumer left.
 */
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { act, renderHook } from '#test';

import chatStore from '../store/chatStore';
import { setViewReady } from '../store/systemSlice';
import { SendbirdConnectionManager, useSendbirdActiveConsumer } from './sendbirdConnectionManager';

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={chatStore}>{children}</Provider>
);

test('the last consumer is active, and the connection ends with them, in any order', async () => {
  const mount = async () => renderHook(useSendbirdActiveConsumer, { wrapper });
  const [chat, event, page] = [await mount(), await mount(), await mount()];
  const active = () =>
    [chat, event, page].map(({ result }) => result.current.isSendbirdActiveConsumer);
  // Set to true first, so that the false at the end must come from the last unmount.
  await act(async () => void chatStore.dispatch(setViewReady(true)));
  expect(active()).toEqual([false, false, true]);

  await act(async () => event.unmount());
  expect(active()[2]).toBe(true);
  await act(async () => page.unmount());
  expect(active()[0]).toBe(true);
  expect(chatStore.getState().system.viewIsReady).toBe(true);

  await act(async () => chat.unmount());
  expect(SendbirdConnectionManager.hasNoConsumer()).toBe(true);
  expect(chatStore.getState().system.viewIsReady).toBe(false);
});
