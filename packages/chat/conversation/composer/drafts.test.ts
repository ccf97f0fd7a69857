import { act, renderHook } from '#test';

import { returnDraft, setDraft, useDraft } from './drafts';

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
