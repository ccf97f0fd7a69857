/*
 * Checks how `useWrite` sends a change, repeats it and reports it. `openForm` renders the hook
 * beside a load named "group", so a test can count how often the data load again, and scripts the
 * service with a list of responses. The variables `user`, `messages` and `loadGroup` are shared
 * with `Shell` and set anew before each test; fake timers make the waiting times exact.
 */
import type { ReactNode } from 'react';

import { act, renderHook } from '#test';

import { useLoad } from '~/kit/loading/useLoad';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { isGone, isSaved, type ServiceResponse } from '~/service/ServiceResponse';

import { useWrite } from './useWrite';

const saved = { status: 201, body: 'record' };

/**
 * `Shell` reads this at render, so a test that changes it must do so before `openForm`.
 */
let user: string | undefined;
let messages: (string | undefined)[];
let loadGroup: jest.Mock<Promise<string>>;
const onDone = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  user = 'user';
  messages = [];
  loadGroup = jest.fn(async () => 'group');
});
afterEach(() => {
  jest.useRealTimers();
  onDone.mockClear();
});

const Shell = ({ children }: { children: ReactNode }) => (
  <ShellContextProvider
    shellData={{
      ...defaultShellData,
      tokens: { guest: 'guest', user, accessTokens: {} },
      dispatchEvent: event =>
        void (event.type === 'SET_SNACKBAR_MESSAGE' && messages.push(event.payload)),
    }}>
    {children}
  </ShellContextProvider>
);

/** A page that shows a group and changes it. The service gives these responses, one after another. */
async function openForm(...responses: (ServiceResponse<string> | Promise<ServiceResponse>)[]) {
  // Each call takes the next response. A promise in the list keeps the change running until the
  // test settles it.
  const send = jest.fn(async (_token: string) => responses.shift()!);
  const { result, unmount } = await renderHook(
    () => {
      // This is the first call of `loadGroup`. `write` can only load again what is in use, so a
      // count of 2 means one reload.
      useLoad(['group'], loadGroup);
      return useWrite<'saving'>();
    },
    { wrapper: Shell },
  );
  type Change = Parameters<typeof result.current.write<string>>[1];
  const results: boolean[] = [];
  // Returns while the change may still be running. Its outcome goes to `results` once `write`
  // resolves, and ignored presses add `false`.
  const press = (change?: Partial<Change>) =>
    act(async () => {
      // `change` is spread last, so `{ onDone: undefined }` removes the default callback.
      const defaults = { send, onDone, invalidates: ['group'], message: 'Saved' };
      const written = result.current.write('saving', { ...defaults, ...change });
      void written.then(isDone => results.push(isDone));
    });
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  // `running` is a function because `result.current` is replaced at each render.
  return { send, press, wait, results, unmount, running: () => result.current.running };
}

test('sends a change once, and ignores presses while the form closes', async () => {
  let respond = (_: ServiceResponse) => {};
  const form = await openForm(new Promise(resolve => (respond = resolve)), saved);
  await form.press();
  await form.press();
  expect(form.running()).toBe('saving');
  expect(loadGroup).toHaveBeenCalledTimes(1);

  await act(async () => respond(saved));
  // `onDone` has been called, but the change holds the form for 500 ms more, so this press is
  // ignored.
  await form.press();
  expect(form.send.mock.calls).toEqual([['user']]);
  expect(onDone.mock.calls).toEqual([['record']]);
  expect(messages).toEqual(['Saved']);
  expect(loadGroup).toHaveBeenCalledTimes(2);

  await form.wait(500);
  expect(form.running()).toBeUndefined();
  await form.press();
  expect(form.send).toHaveBeenCalledTimes(2);
});

// The same status can mean different things: 204 is a success for `isGone`, but not for `isSaved`.
test.each<[status: number, isDone: typeof isSaved, isSuccess: boolean]>([
  [200, isSaved, true],
  [204, isSaved, false],
  [500, isSaved, false],
  [204, isGone, true],
  [404, isGone, true],
  [403, isGone, false],
])('a response with status %i', async (status, isDone, isSuccess) => {
  const form = await openForm({ status });
  const explain = jest.fn(() => `Error ${status}`);
  await form.press({ isDone, explain });
  await form.wait(500);
  expect(form.results).toEqual([isSuccess]);
  expect(onDone).toHaveBeenCalledTimes(isSuccess ? 1 : 0);
  expect(explain).toHaveBeenCalledTimes(isSuccess ? 0 : 1);
  expect(messages).toEqual([isSuccess ? 'Saved' : `Error ${status}`]);
  // The data load again after a failure too, since the page may be out of date.
  expect(loadGroup).toHaveBeenCalledTimes(2);
});

const findRecord = async () => 'record';

// Status 0, 500 and 503 leave open whether the record exists, so the second press calls `find`
// first. A found record counts as a response with status 200. If `find` rejects, the change fails
// again without being sent. After 400 nothing was created, so `find` isn't asked, although it
// would return a record.
test.each<
  [status: number, string, find: () => Promise<string | undefined>, sent: number, isDone: boolean]
>([
  [0, 'is not repeated if the record exists', findRecord, 1, true],
  [500, 'is not repeated if the record exists', findRecord, 1, true],
  [503, 'is sent again if there is no record', async () => undefined, 2, true],
  [0, 'is not repeated while nobody knows', () => Promise.reject(new Error('offline')), 1, false],
  [400, 'is sent again without a search', findRecord, 2, true],
])('after status %i, a change %s', async (status, _, find, sent, isDone) => {
  const form = await openForm({ status, ok: false }, saved);
  await form.press({ find });
  expect(form.send).toHaveBeenCalledTimes(1);
  // No wait is needed before this press: the 500 ms apply only after `onDone`. The wait below lets
  // the second `write` resolve.
  await form.press({ find });
  await form.wait(500);
  expect(form.send).toHaveBeenCalledTimes(sent);
  expect(form.results).toEqual([false, isDone]);
  expect(onDone.mock.calls).toEqual(isDone ? [['record']] : []);
});

test('a signed-out user gets an error, and the guest token is not sent', async () => {
  user = undefined;
  const form = await openForm(saved);
  await form.press();
  expect(form.send).not.toHaveBeenCalled();
  expect(messages).toEqual(['An error occurred']);
});

test('nothing happens to the page that a user has opened meanwhile', async () => {
  let respond = (_: ServiceResponse) => {};
  const form = await openForm(new Promise(resolve => (respond = resolve)));
  await form.press();
  // The message is dispatched before `write` asks whether the form is still open, so it appears
  // even though `onDone` is skipped.
  await form.unmount();
  await act(async () => respond(saved));
  expect(onDone).not.toHaveBeenCalled();
  expect(messages).toEqual(['Saved']);
});

test('a slow load locks the form for five seconds at most', async () => {
  const form = await openForm(saved, saved);
  // Set after the first load, so only the reload hangs.
  loadGroup.mockReturnValue(new Promise(() => {}));
  // Without `onDone` there is no wait for double taps, and only the reload holds the form: still
  // at 4900 ms, no longer at 5000.
  await form.press({ onDone: undefined });
  await form.wait(4900);
  expect(form.running()).toBe('saving');
  await form.wait(100);
  expect(form.running()).toBeUndefined();
});
