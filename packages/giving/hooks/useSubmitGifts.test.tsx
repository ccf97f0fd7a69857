/*
 * Presses the give button of `useSubmitGifts` against a fake donations service and checks how many
 * gifts are POSTed, which outcome the press has and what the donor reads. Each `openPage` renders
 * the hook with fresh state while the device's storage stays, so opening several pages in one test
 * plays a reload, a second tab or another donor. The service's answer must be set before a press,
 * and it can be swapped between presses to lose, delay or refuse a response. Time is faked, so a
 * press ends only while a test moves the clock. `readThanks` closes a gift, after which an equal
 * one counts as new.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { type ReactNode, useState } from 'react';

import { act, renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { useCaptcha } from '~/auth/captcha/GoogleCaptchaProvider';
import { noonOf } from '~/kit/dates';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type ShellData } from '~/kit/ShellData';
import { clearStoredItems } from '~/kit/storage';
import { clearPersonalItems } from '~/kit/storage/clearPersonalItems';

import { today } from '../frequencies';
import { repeatWeekly } from '../recurrence';
import { endGift, isLastGiftUnclear } from '../sendGift';
import type { Designation } from '../services/donationRecords';
import { type GiftOrder, useSubmitGifts } from './useSubmitGifts';

jest.mock('~/service/guestToken', () => ({
  getGuestToken: async () => 'guest',
  replaceGuestToken: async () => undefined,
}));
// There is no factory here, so `useCaptcha` has to get its return value in `beforeEach`.
jest.mock('~/auth/captcha/GoogleCaptchaProvider');

const fetchCaptcha = jest.fn<Promise<string | undefined>, [string]>();
const onSuccess = jest.fn();
/**
 * Collects the snackbar texts of all pages that a test opens, in the order in which they appear.
 */
let messages: (string | undefined)[];

const designationsOf = (value: number): Designation[] => [
  { amount: { currency: 'USD', value }, campus: null, fund: 'general' },
];
/**
 * The base of nearly every gift here. Some tests also spread it into the records that the service
 * lists, which makes those records equal to the gift that was sent.
 */
const order: GiftOrder = {
  designations: designationsOf(2000),
  frequency: { name: 'once', label: 'giving:frequencyOnce' },
  startDate: '01/01/2027',
  coversFee: false,
  note: '',
  address: null,
  instrument: { id: 'visa' },
};
const repeat = (startDate: string) => repeatWeekly(noonOf(startDate), 1);
const weekly = { name: 'weekly', label: 'giving:frequencyWeekly', rrule: repeat } as const;
/**
 * Keeps the weekly `rrule`, so the two frequencies differ by name and label alone.
 */
const monthly = { ...weekly, name: 'monthly', label: 'giving:frequencyMonthly' } as const;
const guestOrder: GiftOrder = {
  ...order,
  instrument: { external_id: 'card' },
  guest: { firstName: 'Ann', lastName: 'Lee', email: 'ann@lee.test', profileId: '7' },
};

/**
 * `exp` counts seconds, not milliseconds. A negative argument gives a token that has already
 * expired: -60 means a minute ago. The default `sub` is the id of the member in `openPage`, so
 * another `sub` stands for another person.
 */
const tokenFor = (seconds: number, sub = 'ann') =>
  fakeToken({ sub, exp: Math.round(Date.now() / 1000) + seconds, apps: { CHURCH: {} } });

/** Lets the time pass that a gift takes. */
async function finish<Result>(giving: Promise<Result>) {
  // Nothing moves the fake clock by itself, so it advances in steps of 100 ms until the promise
  // settles. A promise that never settles would keep this loop running, which is why tests with an
  // unanswered request start the press without `finish` and move the clock themselves.
  let isDone = false;
  void giving.finally(() => (isDone = true));
  while (!isDone) await jest.advanceTimersByTimeAsync(100);
  return giving;
}

/** Opens the page as after a reload: its state is lost, but not what the device has stored. */
async function openPage({
  isGuest = false,
  token = 'user',
  appKey = 'CHURCH',
  renew = (): string | undefined => tokenFor(3600),
} = {}) {
  // A guest has neither a user token nor a user. The default token `'user'` carries no expiry; the
  // tests of the renewal pass one from `tokenFor` instead. `orgKey` is the same for each `appKey`.
  const shellData: ShellData = {
    ...defaultShellData,
    app: { ...defaultShellData.app, appKey, orgKey: 'grace' },
    tokens: { guest: 'guest', user: isGuest ? undefined : token, accessTokens: {} },
    user: isGuest ? undefined : { id: 'ann', profile: { id: '', fullName: '', photoUrl: '' } },
    dispatchEvent(event) {
      if (event.type === 'SET_SNACKBAR_MESSAGE') messages.push(event.payload);
    },
  };
  const { result, unmount } = await renderHook(
    () => useSubmitGifts({ terminal: { id: 'lobby' }, onSuccess }),
    {
      wrapper: function Page({ children }: { children: ReactNode }) {
        // The tokens are React state, so a renewed one reaches the hook only with the next render.
        // If `renew` returns undefined, the donor is signed out.
        const [tokens, setTokens] = useState(shellData.tokens);
        const dispatchEvent: ShellData['dispatchEvent'] = event => {
          if (event.type === 'REFRESH_TOKEN') setTokens({ ...tokens, user: renew() });
          else shellData.dispatchEvent(event);
        };
        return (
          <ShellContextProvider shellData={{ ...shellData, tokens, dispatchEvent }}>
            {children}
          </ShellContextProvider>
        );
      },
    },
  );
  return {
    result,
    unmount,
    // Reads `submitGift` at the time of the press, so it belongs to the latest render. Tests of
    // fast double presses take the function out once and call that same one repeatedly.
    give: (gift: GiftOrder) => act(() => finish(result.current.submitGift(gift))),
  };
}

const sentGifts = () =>
  network.sent.filter(({ method }) => method === 'POST').map(({ body }) => JSON.parse(body!));

/** Simulates a donations service that takes every gift, even if it responds with an error. */
function answerGifts(answer: () => ReturnType<typeof network.answer>, earlier: object[] = []) {
  // The given answer applies to POSTs alone. With `network.offline` the response to a gift is
  // lost, yet the lists still load and show the gift.
  network.answer = ({ method }) => {
    if (method === 'POST') return answer();
    // Built anew for each request from all POSTs so far, including those sent under a previous
    // answer. A test can therefore lose the first response, switch to a 201, and still have the
    // first gift listed as `new-0`.
    const taken = sentGifts().map((gift, index) => ({ id: `new-${index}`, ...gift }));
    const donations = [...taken, ...earlier];
    // Both lists get the same records, so one-time and repeating gifts can be tested with the same
    // answer.
    return { body: { _embedded: { donations, 'recurring-donations': donations } } };
  };
}

/** What the page with the thanks does. */
const readThanks = (userId?: string) => act(() => endGift({ appKey: 'CHURCH', userId }));

/**
 * The texts differ in what the donor may do next. `generic` belongs to gifts that were certainly
 * not taken, while `unclear` and `mayHaveArrived` warn that another try could charge twice.
 */
const generic = 'Oops, something went wrong. Please try again later.';
const mayHaveArrived = 'The last gift from this device may have arrived.';
const unclear = 'Oops, something went wrong. Check your email for a receipt before you try again.';

// Removes the `Date.now` spies with which some tests jump ahead.
afterEach(() => jest.restoreAllMocks());

beforeEach(async () => {
  jest.useFakeTimers();
  // What the device remembers of a lost gift outlives a page, so without this the first press of
  // the next test could meet the gift of the previous one.
  await clearStoredItems();
  messages = [];
  onSuccess.mockReset();
  fetchCaptcha.mockReset().mockResolvedValue('captcha');
  jest.mocked(useCaptcha).mockReturnValue({ fetchCaptcha });
});

test.each([
  ['a member', false, order],
  ['a guest whose captcha is slow', true, guestOrder],
])('charges %s once, however often the button is pressed', async (_, isGuest, gift) => {
  // The captcha takes 20 ms, so for the guest the second and third press fall into the time before
  // anything has been sent.
  fetchCaptcha.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 20, 'captcha')));
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  const { result, give } = await openPage({ isGuest });
  await act(async () => {
    const { submitGift } = result.current;
    // All three calls come from one render, so they can't have seen `isSubmitting` change. The
    // hook must stop the repeated presses without relying on a new render.
    await finish(Promise.all([submitGift(gift), submitGift(gift), submitGift(gift)]));
  });
  await give(gift); // before the next page opens
  expect(sentGifts()).toHaveLength(1);
  expect(onSuccess).toHaveBeenCalledTimes(1);
  // Stays true after a success, so the button remains blocked until the next page replaces this
  // one.
  expect(result.current.isSubmitting).toBe(true);
  expect(fetchCaptcha).toHaveBeenCalledTimes(isGuest ? 1 : 0);
});

// A 422 shows its detail with a capital letter, but the detail of a 409 is withheld. An HTML page
// or a 201 with an empty body says nothing reliable about the gift, so both count as unclear.
test.each([
  [422, { errors: [{ detail: 'your card was declined.' }] }, 'Your card was declined.'],
  [409, { errors: [{ detail: 'secret' }] }, generic],
  [503, {}, unclear],
  [524, {}, unclear],
  [403, '<html>Blocked</html>', unclear],
  [201, '', unclear],
])('the answer %d %j means for the donor: %s', async (status, body, expected) => {
  answerGifts(() => ({ status, body }));
  const { result, give } = await openPage();
  await give(order);
  // A notice wins over the snackbar here. For the 422 and the 409 this also checks that there is
  // no notice, since any notice would differ from the expected text.
  expect(result.current.notice ?? messages.join()).toBe(expected);
  expect(onSuccess).not.toHaveBeenCalled();
  expect(result.current.isSubmitting).toBe(false);
});

test('after a failure of the service, looks at once whether it has taken the gift', async () => {
  answerGifts(() => ({ status: 500, body: { errors: [{ detail: 'the server is down.' }] } }));
  const { result, give } = await openPage();
  await give(order);
  expect(messages).toEqual(['The server is down.']);
  expect(result.current.notice).toBe(unclear);
  // The service lists the gift despite its 500, so the second press finds it there and reports
  // success without another POST.
  expect(await give(order)).toBe('given');
  expect(sentGifts()).toHaveLength(1);
});

test('renews a token that has expired while the page was open', async () => {
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  const expired = tokenFor(-60);
  const { result } = await openPage({ token: expired });
  let giving: Promise<unknown>;
  // Starts the press without waiting for it, so that this `act` can end and render the page with
  // the renewed token.
  await act(async () => void (giving = result.current.submitGift(order)));
  await act(() => finish(giving)); // a second step, because the page must render the new token in between
  expect(onSuccess).toHaveBeenCalledTimes(1);
  // Searches the whole recorded requests, so the old token may not appear in the loading of the
  // lists either.
  expect(JSON.stringify(network.sent)).not.toContain(expired);
});

test.each<[string, renewed: (old: string) => string | undefined, sent: number]>([
  ['signs the donor out, sends nothing', () => undefined, 0],
  ['brings the token of somebody else, sends nothing', () => tokenFor(3600, 'tom'), 0],
  ['gets no answer, sends the gift while the old token is good', old => old, 1],
])('if the renewal of the token %s', async (_, renewed, sent) => {
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  // Still good for a minute, but so close to its end that the hook asks for a new one. That is why
  // the gift can go out with the old token if the renewal brings nothing new.
  const token = tokenFor(60);
  const { result } = await openPage({ token, renew: () => renewed(token) });
  let giving: Promise<unknown>;
  await act(async () => void (giving = result.current.submitGift(order)));
  await act(() => finish(giving));
  expect(sentGifts()).toHaveLength(sent);
  expect(onSuccess).toHaveBeenCalledTimes(sent);
  expect(messages).toEqual(sent ? [] : [generic]);
});

test('finds a gift whose answer was lost, also after a sign-out and a gift to another church', async () => {
  // Equal to the gift, but already listed before the first press. It must not be taken for the
  // lost one.
  const earlier = { id: 'last-week', designations: order.designations };
  answerGifts(network.offline, [earlier]);
  await (await openPage()).give(order);
  expect(onSuccess).not.toHaveBeenCalled();
  await clearPersonalItems();
  answerGifts(() => ({ status: 201, body: { id: '1' } }), [earlier]);
  await (await openPage({ appKey: 'OTHER' })).give({ ...order, designations: designationsOf(500) });
  await (await openPage()).give(order);
  // The two POSTs are the lost gift and the one to the other church. The third press sends
  // nothing, yet it calls `onSuccess` because it finds the first gift in the list.
  expect(sentGifts()).toHaveLength(2);
  expect(onSuccess).toHaveBeenCalledTimes(2);
});

test('after a reload, waits for a slow service that still takes the gift', async () => {
  let gifts: object[] = [];
  network.answer = ({ method }) =>
    method === 'POST' ? new Promise(() => {}) : { body: { _embedded: { donations: gifts } } };
  const { result } = await openPage();
  await act(async () => void result.current.submitGift(order));
  await waitFor(() => expect(sentGifts()).toHaveLength(1));
  await act(() => jest.advanceTimersByTimeAsync(50_000));

  const next = await openPage();
  let giving: Promise<unknown>;
  await act(async () => void (giving = next.result.current.submitGift(order)));
  // Now 100 s have passed since the POST. The gift is neither listed nor refused, so the second
  // page has to keep waiting instead of sending its own.
  await act(() => jest.advanceTimersByTimeAsync(50_000));
  expect(next.result.current.isChecking).toBe(true); // the page says so
  expect(sentGifts()).toHaveLength(1);
  gifts = [{ id: 'new', ...order }];
  await act(() => finish(giving));
  // Both pages share `onSuccess`. The request of the first page never ends, so this call comes
  // from the second one, which has found the gift in the list.
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(sentGifts()).toHaveLength(1);
});

test.each([402, 500])(
  'a tab that waits for the gift of another one learns of a %d at once',
  async status => {
    // A promise's executor runs at once, so `respond` is already replaced when the next line is
    // done.
    let respond = () => {};
    const response = new Promise<object>(resolve => (respond = () => resolve({ status })));
    network.answer = ({ method }) => (method === 'POST' ? response : { body: {} });
    const [first, second] = [await openPage(), await openPage()];
    const giving: Promise<unknown>[] = [];
    await act(async () => void giving.push(first.result.current.submitGift(order)));
    await waitFor(() => expect(sentGifts()).toHaveLength(1));
    await act(async () => void giving.push(second.result.current.submitGift(order)));
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(sentGifts()).toHaveLength(1);
    respond();
    // Three seconds are enough for the waiting tab to learn of the failure and send its own gift.
    // Had it not learned of it, it would go on waiting as it did for the 10 s before.
    await act(() => jest.advanceTimersByTimeAsync(3000));
    expect(sentGifts()).toHaveLength(2);
    await act(() => finish(Promise.all(giving)));
  },
);

test('after two tabs have waited for a gift that is refused, an equal one is sent', async () => {
  let refuse = () => {};
  const refusal = new Promise<object>(resolve => (refuse = () => resolve({ status: 402 })));
  const donations: object[] = [];
  network.answer = ({ method }) => {
    if (method !== 'POST') return { body: { _embedded: { donations } } };
    // A request is recorded before it is answered, so the first POST already sees a length of 1.
    // Later ones are taken by the service although it responds with a 500.
    if (sentGifts().length === 1) return refusal;
    donations.push({ id: `${sentGifts().length}`, ...order });
    return { status: 500 };
  };
  const giving: Promise<unknown>[] = [];
  for (let tabs = 0; tabs < 3; tabs++) {
    const { result } = await openPage();
    await act(async () => void giving.push(result.current.submitGift(order)));
    await act(() => jest.advanceTimersByTimeAsync(100));
  }
  refuse();
  // The first tab is refused. The second then sends its gift and gets a 500, and the third finds
  // that gift in the list, so three presses lead to one donation.
  expect(await act(() => finish(Promise.all(giving)))).toEqual(['refused', 'unclear', 'given']);
  expect(donations).toHaveLength(1);
  await readThanks('ann');
  await (await openPage()).give(order);
  expect(donations).toHaveLength(2);
});

test('a request without an end doesn’t lock the donor out', async () => {
  network.answer = ({ method }) => (method === 'POST' ? new Promise(() => {}) : { body: {} });
  const { result } = await openPage();
  await act(async () => void result.current.submitGift(order));
  // Six minutes without a response are enough for the next page to stop waiting for the old
  // request.
  await act(() => jest.advanceTimersByTimeAsync(6 * 60_000));
  answerGifts(() => ({ status: 201, body: { id: '1' } }), []);
  // `answerGifts` builds its lists from this array, so emptying it also means that the service has
  // not taken the first gift. The count below then covers the new page alone.
  network.sent = [];
  const next = await openPage();
  await act(async () => void next.result.current.submitGift(order));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(sentGifts()).toHaveLength(1);
});

test.each([
  ['with an answer', () => ({ status: 201, body: { id: '1' } })],
  ['that the next press has found', network.offline],
])('a gift %s is given again only by a donor who knows of it', async (_, answer) => {
  answerGifts(answer);
  const first = await openPage();
  // In the second case this press loses its answer, and the next one finds the gift. In the first
  // case the next press is the only one.
  if (answer === network.offline) await first.give(order);
  expect(await first.give(order)).toBe('given');

  expect(await isLastGiftUnclear()).toBe(true); // the page closes before the thanks
  // Two visits with one press each: having seen the notice on an earlier visit is not enough to
  // send the gift again. Only the thanks end it.
  for (let visits = 0; visits < 2; visits++) {
    const { result, give } = await openPage();
    expect(await give(order)).toBe('otherTaken');
    expect(result.current.notice).toMatch('has arrived after all');
  }
  expect(sentGifts()).toHaveLength(1);
  await readThanks('ann');
  expect(await isLastGiftUnclear()).toBe(false);
  answerGifts(() => ({ status: 201, body: { id: '2' } }));
  const { give } = await openPage();
  expect(await give(order)).toBe('given');
  expect(sentGifts()).toHaveLength(2);
});

test('a press from before the thanks in another tab means the same gift', async () => {
  let showLists = () => {};
  const lists = new Promise<object>(resolve => (showLists = () => resolve({ body: {} })));
  network.answer = () => lists;
  const slow = await openPage();
  let giving: Promise<unknown>;
  await act(async () => void (giving = slow.result.current.submitGift(order)));
  // The slow page is now stuck loading the lists, so its press is older than the gift and the
  // thanks of the other tab.
  await act(() => jest.advanceTimersByTimeAsync(100));

  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  await (await openPage()).give(order);
  await readThanks('ann');
  // These lists are empty, so the slow page can't recognise the gift from them. It must still
  // report it as given instead of sending a second one.
  showLists();
  expect(await act(() => finish(giving))).toBe('given');
  expect(sentGifts()).toHaveLength(1);
});

test.each([
  ['is lost', network.offline],
  ['is a 500', () => ({ status: 500 })],
  ['is a success', () => ({ status: 201, body: { id: '1' } })],
])(
  'a response %s after the thanks in another tab, and the next equal gift is sent',
  async (_, late) => {
    let respond = () => {};
    const isOver = new Promise<void>(resolve => (respond = resolve));
    answerGifts(() => isOver.then(late));
    const slow = await openPage();
    let giving: Promise<unknown>;
    await act(async () => void (giving = slow.result.current.submitGift(order)));
    await waitFor(() => expect(sentGifts()).toHaveLength(1));

    expect(await (await openPage()).give(order)).toBe('given');
    await readThanks('ann');
    // The gift is already closed when its own response arrives. The late answer must not bring it
    // back as an unclear or unread gift, or the next equal gift would be held up.
    respond();
    await act(() => finish(giving));

    answerGifts(() => ({ status: 201, body: { id: '2' } }));
    expect(await (await openPage()).give(order)).toBe('given');
    expect(sentGifts()).toHaveLength(2);
  },
);

test.each<[string, Partial<GiftOrder>, Partial<GiftOrder>]>([
  ['the fee', {}, { designations: designationsOf(2090), coversFee: true }],
  ['the card', {}, { instrument: { id: 'mastercard' } }],
  ['the frequency', { frequency: weekly }, { frequency: monthly }],
  ['a repeating gift to a one-time gift', { frequency: weekly }, {}],
])('says that the last gift has arrived after the donor has changed %s', async (_, first, then) => {
  answerGifts(network.offline);
  const { result, give } = await openPage();
  await give({ ...order, ...first });
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  // The changed gift is not the one that was lost, so the press can't count as given. The hook
  // stops once to tell the donor, and the same press repeated on this page then sends the gift.
  expect(await give({ ...order, ...then })).toBe('otherTaken');
  expect(result.current.notice).toMatch('has arrived after all');
  expect(sentGifts()).toHaveLength(1);

  // the donor wants both
  expect(await give({ ...order, ...then })).toBe('given');
  expect(sentGifts()).toHaveLength(2);
});

test('sends a gift again if the service has not taken it, or if it has failed', async () => {
  const earlier = { id: 'last-week', designations: order.designations };
  const failed = { ...earlier, id: 'new', status: 'failed' };
  let gifts: object[] = [earlier];
  let answer: () => object = network.offline;
  network.answer = ({ method }) =>
    method === 'POST' ? answer() : { body: { _embedded: { donations: gifts } } };
  const { give } = await openPage();
  await give(order);
  // From here on `Date.now` stands still, one minute later, while the timers go on.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  // Neither record counts as the lost gift: `failed` is new but was not successful, and `earlier`
  // was listed before the first press.
  gifts = [failed, earlier];
  answer = () => ({ status: 201, body: { id: '1' } });
  await give(order);
  expect(sentGifts()).toHaveLength(2);
  expect(onSuccess).toHaveBeenCalledTimes(1);
});

test('finds a lost gift although the device’s storage is full', async () => {
  const { setItem } = AsyncStorage;
  AsyncStorage.setItem = () => Promise.reject(new Error('QuotaExceededError'));
  answerGifts(network.offline);
  const { give } = await openPage();
  await give(order);
  // The same page presses again without a reload, so the hook has to remember the lost gift
  // without the storage.
  const outcome = await give(order);
  // Put back before the expectations, so that a failing one doesn't leave the other tests with a
  // broken storage.
  AsyncStorage.setItem = setItem;
  await readThanks('ann');
  expect(outcome).toBe('given');
  expect(sentGifts()).toHaveLength(1);
});

test('hours after a lost gift, an equal one may be a further one, so the donor is asked', async () => {
  answerGifts(network.offline);
  await (await openPage()).give(order);
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3_600_000);
  const { give } = await openPage();
  // Directly after the loss, a listed equal gift counts as the lost one. Two hours later it may be
  // either, so the first press asks and the second sends.
  expect(await give(order)).toBe('otherTaken');
  expect(await give(order)).toBe('given');
  expect(sentGifts()).toHaveLength(2);
});

test('the gift of a husband is not taken for the equal one that his wife makes offline', async () => {
  const his = { id: 'his', created_at: new Date().toISOString(), designations: order.designations };
  const service: typeof network.answer = ({ method }) =>
    method === 'POST'
      ? { status: 201, body: { id: 'his' } }
      : { body: { _embedded: { donations: [his] } } };
  network.answer = service;
  await (await openPage()).give(order);
  await readThanks('ann');

  // Now the lists are offline too, so this press can't learn which gifts existed before it. His
  // gift must still not pass for hers, although it is equal and recent.
  network.answer = network.offline;
  const { give } = await openPage();
  expect(await give(order)).toBe('unclear');
  network.answer = service;
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  expect(await give(order)).toBe('given');
  // His gift, her lost one, and hers again.
  expect(sentGifts()).toHaveLength(3);
});

// An HTML page with a 200 or a plain 404 is not an empty list. Taking it for one would mean that
// the gift never arrived, and the second press would charge again.
test.each([
  ['the service is down', network.offline],
  ['a Wi-Fi asks for a sign-in', () => ({ body: '<html></html>' })],
  ['a gateway answers', () => ({ status: 404, body: '404 page not found' })],
])('sends nothing while it can’t know whether the last gift was taken: %s', async (_, answer) => {
  network.answer = answer;
  const { result, give } = await openPage();
  await give(order);
  await give(order);
  expect(sentGifts()).toHaveLength(1);
  expect(result.current.notice).toBe(unclear);
});

test('after a refusal, the next gift is sent although the list of gifts can’t be loaded', async () => {
  // A 402 settles that nothing was taken, so the second press doesn't depend on the lists, which
  // fail here.
  network.answer = ({ method }) => ({ status: method === 'POST' ? 402 : 500 });
  const { give } = await openPage();
  await give(order);
  await give(order);
  expect(sentGifts()).toHaveLength(2);
});

test('a double tap doesn’t charge a guest twice when the answer is lost', async () => {
  answerGifts(network.offline);
  const { result, give } = await openPage({ isGuest: true });
  await act(async () => {
    const { submitGift } = result.current;
    void submitGift(guestOrder);
    await jest.advanceTimersByTimeAsync(100); // meanwhile the response is lost
    // The first press is already over, but only 100 ms have passed, so this one still counts as
    // part of a double tap. The press after 600 ms is taken as intended and is sent.
    expect(await submitGift(guestOrder)).toBe('ignored');
    await jest.advanceTimersByTimeAsync(500);
  });
  expect(sentGifts()).toHaveLength(1);
  await give(guestOrder);
  expect(sentGifts()).toHaveLength(2);
});

test.each([
  ['gives in another tab', guestOrder],
  ['has signed in meanwhile', order],
])('a guest whose gift is under way and who %s is warned before paying twice', async (_, next) => {
  network.answer = ({ method }) => (method === 'POST' ? new Promise(() => {}) : { body: {} });
  const first = await openPage({ isGuest: true });
  const second = await openPage({ isGuest: next === guestOrder });
  await act(async () => void first.result.current.submitGift(guestOrder));
  await waitFor(() => expect(sentGifts()).toHaveLength(1));
  // Applies to new requests. The one of the first page keeps its promise without an end, so that
  // gift stays under way.
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  expect(await second.give(next)).toBe('unclear');
  expect(second.result.current.notice).toMatch(mayHaveArrived);
  expect(sentGifts()).toHaveLength(1);
  expect(await second.give(next)).toBe('given');
  expect(sentGifts()).toHaveLength(2);
});

test('warns a guest of a lost gift until the thanks for a gift, also after a refusal', async () => {
  answerGifts(network.offline);
  const { result, give } = await openPage({ isGuest: true });
  await give(guestOrder);
  answerGifts(() => ({ status: 402 }));
  expect(await give(guestOrder)).toBe('refused');
  // The refusal concerns the second gift alone and says nothing of the first, so the warning
  // stays.
  expect(result.current.notice).toBe(unclear);
  expect(await isLastGiftUnclear()).toBe(true); // after a reload
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  await give(guestOrder);
  expect(await isLastGiftUnclear()).toBe(true); // the guest may leave before the thanks appear
  await readThanks();
  expect(await isLastGiftUnclear()).toBe(false);
});

test('warns whoever gives next of a member’s lost gift, until the member’s next press', async () => {
  answerGifts(network.offline);
  await (await openPage()).give(order);
  for (const isGuest of [true, false]) {
    const { result } = await openPage({ isGuest });
    await waitFor(() => expect(result.current.notice).toMatch(mayHaveArrived));
  }
  // The lists are now empty, which shows that the lost gift was never taken, and the new one is
  // refused. Nothing is left to warn of, so both the notice and the stored mark go.
  network.answer = ({ method }) => ({ status: method === 'POST' ? 402 : 200, body: {} });
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  const { result, give } = await openPage();
  expect(await give(order)).toBe('refused'); // the service had not taken the first one
  expect(result.current.notice).toBeUndefined();
  expect(await isLastGiftUnclear()).toBe(false);
});

test('a member who is refused is still warned of the gift that was lost before the sign-in', async () => {
  answerGifts(network.offline);
  await (await openPage({ isGuest: true })).give(guestOrder);
  answerGifts(() => ({ status: 402 }));
  const { result, give } = await openPage();
  expect(await give(order)).toBe('refused');
  // The refusal settles the member's own gift, not the one given as a guest before.
  expect(result.current.notice).toMatch(mayHaveArrived);
});

test('asks the donor if an equal gift could be an older one', async () => {
  // Ten minutes old. The first press can't load the lists, so the hook doesn't know that this gift
  // was there before and has to ask, giving its date and time.
  const created_at = new Date(Date.now() - 600_000).toISOString();
  const older = { id: 'older', created_at, designations: order.designations };
  network.answer = network.offline;
  const { result, give } = await openPage();
  await give(order);
  network.answer = ({ method }) =>
    method === 'POST'
      ? { status: 201, body: { id: 'new' } }
      : { body: { _embedded: { donations: [older] } } };
  expect(await give(order)).toBe('otherTaken');
  expect(result.current.notice).toMatch(/an equal gift was given on .+ at \d/);
  expect(onSuccess).not.toHaveBeenCalled();
  expect(await give(order)).toBe('given');
  expect(sentGifts()).toHaveLength(2);
});

test('sends nothing for a donor who leaves the page while the list of gifts loads', async () => {
  let showLists = () => {};
  const lists = new Promise<object>(resolve => (showLists = () => resolve({ body: {} })));
  network.answer = ({ method }) => (method === 'POST' ? { status: 201, body: { id: '1' } } : lists);
  const { result, unmount } = await openPage();
  let giving: Promise<unknown>;
  await act(async () => void (giving = result.current.submitGift(order)));
  await waitFor(() => expect(network.sent).toHaveLength(2)); // both lists
  await unmount();
  showLists();
  // The press must still settle after the unmount, without a POST. No `act` is needed, as nothing
  // is rendered any more.
  await finish(giving!);
  expect(sentGifts()).toHaveLength(0);
});

test('a repeating gift starts today if the page has been open since yesterday', async () => {
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  const { give } = await openPage();
  await give({ ...order, frequency: weekly, startDate: '01/01/2020' });
  // The rule is built with the same helper from today's date, so the start in 2020 must have been
  // replaced before the rule was made.
  expect(sentGifts()[0].recurrence_rule).toBe(repeat(today()).toString());
});

test('without a captcha the guest can try again, and nothing is sent', async () => {
  // Fails once. The second press gets the default from `beforeEach` and must fetch a new captcha.
  fetchCaptcha.mockResolvedValueOnce(undefined);
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  const { give } = await openPage({ isGuest: true });
  await give(guestOrder);
  expect(sentGifts()).toHaveLength(0);
  expect(messages).toEqual([generic]);
  await give(guestOrder);
  expect(sentGifts()).toMatchObject([
    { verification_token: 'captcha', guest_user: { id: '7', first_name: 'Ann' } },
  ]);
});

test('a failure after the gift was taken doesn’t invite the donor to give again', async () => {
  onSuccess.mockImplementation(() => {
    throw new Error('no such page');
  });
  answerGifts(() => ({ status: 201, body: { id: '1' } }));
  const { result, give } = await openPage();
  await give(order);
  expect(messages).toEqual([]);
  // The gift was taken, so the error thrown by `onSuccess` neither shows a message nor frees the
  // button.
  expect(result.current.isSubmitting).toBe(true);
});
