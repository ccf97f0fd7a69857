/*
 * Checks through the useDraft hook what a field shows after texts come back to it, after the user
 * types, and after messages turn out to have arrived. Each test uses its own key, because drafts
 * live in a map that outlasts a single test.
 */
import { act, renderHook } from '#test';

import type { GroupMessage } from '~/chatClient/GroupChannel';

import { removeArrived, returnDraft, setDraft, useDraft } from './drafts';

test('texts that could not be sent return, but never replace or change a new one', async () => {
  const { result } = await renderHook(() => useDraft('ours'));
  await act(async () => {
    returnDraft('ours', 'first');
    returnDraft('ours', 'second');
  });
  expect(result.current).toBe('first\nsecond');

  await act(async () => {
    setDraft('ours', 'new');
    returnDraft('ours', 'third');
  });
  expect(result.current).toBe('new');
});

test('a text leaves the field if its message has arrived, unless the user has changed it', async () => {
  const { result } = await renderHook(() => useDraft('late'));
  // A messageId of 0 doesn't count as arrived, so the text returned with reqId 1 must stay, and
  // only the one with reqId 2 may go.
  const arrived = [
    { messageId: 0, reqId: '1' },
    { messageId: 7, reqId: '2' },
  ] as GroupMessage[];
  const fail = () => {
    returnDraft('late', 'not sent', '1');
    returnDraft('late', 'arrived', '2');
  };
  await act(async () => {
    fail();
    removeArrived('late', arrived);
  });
  expect(result.current).toBe('not sent');

  await act(async () => {
    setDraft('late', '');
    fail();
    // The user has edited the returned texts, so the field must stay whole although one part of it
    // has arrived.
    setDraft('late', 'not sent, arrived');
    removeArrived('late', arrived);
  });
  expect(result.current).toBe('not sent, arrived');

  // the same text once more is another message
  await act(async () => {
    setDraft('late', '');
    setDraft('late', 'not sent\narrived');
    removeArrived('late', arrived);
  });
  expect(result.current).toBe('not sent\narrived');
});
