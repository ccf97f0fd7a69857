/*
 * Plays random visits of one donor with two tabs and a failing service, and counts the charges.
 * Each walk draws the fate of every request first, then picks steps such as pressing, waiting,
 * reloading or signing in. The tabs share the stored items, the set of sign-in followers and the
 * list of charges. After each step there may be no more charges than the donor has agreed to, and
 * once thanked there must be at least one. Fake timers drive all of it, so time moves only when a
 * step advances it.
 */
import { type ReactNode, useEffect, useState } from 'react';

import { act, renderHook } from '#test';

import { network } from '#test/fakeNetwork';

import { useCaptcha } from '~/auth/captcha/GoogleCaptchaProvider';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { clearStoredItems } from '~/kit/storage';
import { wait } from '~/kit/utilities/wait';

import { type Walk, walks } from '../../../tests/walk';
import { endGift } from '../sendGift';
import { type GiftOrder, useSubmitGifts } from './useSubmitGifts';

jest.mock('~/service/guestToken', () => ({
  getGuestToken: async () => 'guest',
  replaceGuestToken: async () => undefined,
}));
jest.mock('~/auth/captcha/GoogleCaptchaProvider');

const secondMs = 1000;
const ann = { id: 'ann', profile: { id: '', fullName: '', photoUrl: '' } };
const app = { ...defaultShellData.app, appKey: 'CHURCH', orgKey: 'grace' };

const order: GiftOrder = {
  designations: [{ amount: { currency: 'USD', value: 2000 }, campus: null, fund: 'general' }],
  frequency: { name: 'once', label: 'giving:frequencyOnce' },
  startDate: '01/01/2027',
  coversFee: false,
  note: '',
  address: null,
  instrument: { id: 'visa' },
};
const guest = { firstName: 'Ann', lastName: 'Lee', email: 'ann@lee.test', profileId: '7' };

/** Follows each sign-in, as all tabs of a browser do. */
const followers = new Set<(isSignedIn: boolean) => void>();

/**
 * The sign-in state is passed in because a reloaded tab has missed the earlier changes. While
 * mounted, the tab follows later ones.
 */
async function openTab(startsSignedIn: boolean) {
  function Page({ children }: { children: ReactNode }) {
    const [isSignedIn, setSignedIn] = useState(startsSignedIn);
    useEffect(() => {
      followers.add(setSignedIn);
      return () => void followers.delete(setSignedIn);
    }, []);
    const tokens = { guest: 'guest', user: isSignedIn ? 'user' : undefined, accessTokens: {} };
    const user = isSignedIn ? ann : undefined;
    return (
      <ShellContextProvider shellData={{ ...defaultShellData, app, tokens, user }}>
        {children}
      </ShellContextProvider>
    );
  }
  const tab = { isThanked: false };
  const onSuccess = () => void (tab.isThanked = true);
  const page = await renderHook(() => useSubmitGifts({ terminal: { id: 'lobby' }, onSuccess }), {
    wrapper: Page,
  });
  // Assigns to the same object that onSuccess changes, since a copy would never show the thanks.
  return Object.assign(tab, page);
}

/** What happens to a gift. The times are in milliseconds after it was sent. */
interface Fate {
  response: 'success' | 'lost' | 'error' | 'refusal';
  respondedAt: number;
  /** Absent if the service never takes it. */
  takenAt?: number;
}

function createFate({ pick, random }: Walk): Fate {
  const response = pick(['success', 'success', 'lost', 'lost', 'error', 'refusal'] as const);
  const respondedAt = pick([0, 1, 5, 20, 50]) * secondMs;
  // A success is always charged and a refusal never. A lost or failed request is charged in 60% of
  // the cases, and the tab can't tell which.
  const isTaken = response === 'success' || (response !== 'refusal' && random() < 0.6);
  // the service can still be busy with it after the connection was lost
  const latest = respondedAt + (response === 'lost' ? 20 * secondMs : 0);
  // A request lost after 5 seconds can be charged up to 25 seconds after it was sent, so a quick
  // look at the donations may miss it.
  return { response, respondedAt, takenAt: isTaken ? random() * latest : undefined };
}

/** The service is slow and fails, until somebody calls `improve`. */
function startService(walk: Walk) {
  const charges: object[] = [];
  const fates = Array.from({ length: 40 }, () => createFate(walk));
  const good: Fate = { response: 'success', respondedAt: 0, takenAt: 0 };

  network.answer = async ({ method, body }) => {
    if (method !== 'POST') {
      // Charges with guest data are left out of the list, so a guest's gift can't be found there.
      const donations = charges.filter(charge => !('guest_user' in charge));
      return { body: { _embedded: { donations, 'recurring-donations': [] } } };
    }
    // When the fates have run out or were cleared, each request succeeds at once. Requests already
    // under way keep the fate they got.
    const fate = fates.shift() ?? good;
    const { response, respondedAt, takenAt } = fate;
    walk.log(`  sent: ${JSON.stringify(fate)}`);
    const created_at = new Date().toISOString();
    const id = `${walk.seed}-${created_at}`;
    // Not awaited, because the charge and the response are independent. The comparison with
    // undefined matters, since a time of 0 also means that the gift is taken.
    if (takenAt !== undefined)
      void wait(takenAt).then(() => charges.push({ id, created_at, ...JSON.parse(body!) }));
    await wait(respondedAt);
    if (response === 'lost') return network.offline();
    if (response === 'success') return { status: 201, body: { id } };
    return { status: response === 'error' ? 500 : 402 };
  };
  return { charges, improve: () => void (fates.length = 0) };
}

/** Somebody wants to give once, with two tabs open, signs in and out meanwhile, and then gives once more. */
async function visit(walk: Walk) {
  const { pick, log } = walk;
  // Must come before the tabs open, or they would find what the previous walk stored.
  await clearStoredItems();
  const { charges, improve } = startService(walk);
  let isSignedIn = false;
  const tabs = [await openTab(false), await openTab(false)];
  let current = 0;
  /** How many gifts the donor has agreed to: the first one, and each after a warning. */
  let agreed = 1;
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

  async function reload(index: number) {
    await tabs[index].unmount();
    tabs[index] = await openTab(isSignedIn);
    await pass(1);
  }
  async function press() {
    // Read at the moment of the press, so the donor acts on what the tab shows now. Pressing
    // despite a notice is consent to one more charge.
    const { isSubmitting, notice, submitGift } = tabs[current].result.current;
    if (isSubmitting) return;
    log(`  ${isSignedIn ? 'member' : 'guest'} in tab ${current}, ${notice ?? 'no warning'}`);
    if (notice) agreed++;
    const gift = isSignedIn ? order : { ...order, instrument: { external_id: 'card' }, guest };
    // The submission isn't awaited, so the donor can switch tabs, reload or sign in while it is
    // under way.
    await act(async () => void submitGift(gift));
    await pass(secondMs);
  }
  const actions = {
    press,
    'change the tab': async () => void (current = 1 - current),
    wait: () => pass(pick([2, 10, 35]) * secondMs),
    reload: () => reload(current),
    async 'sign in or out'() {
      // Changed first, because reloading opens each tab with this value. A sign-in reaches the
      // open tabs without a reload.
      isSignedIn = !isSignedIn;
      if (isSignedIn) return act(async () => followers.forEach(follow => follow(true)));
      for (const index of tabs.keys()) await reload(index); // nothing of the member stays
    },
  };
  // Listed twice more, so three of seven picks are a press.
  const names = [...Object.keys(actions), 'press', 'press'] as (keyof typeof actions)[];

  for (let steps = 0; !tabs[current].isThanked; steps++) {
    // Ends the bad luck after 20 steps, so a walk that still gets no thanks by step 100 is stuck
    // and fails.
    if (steps === 20) improve();
    if (steps > 100) throw new Error('The thanks never appear');
    const name = pick(names);
    log(name);
    await actions[name]();
    expect(charges.length).toBeLessThanOrEqual(agreed);
  }
  log('reads the thanks');
  await endGift({ appKey: app.appKey, userId: isSignedIn ? ann.id : undefined });
  improve();
  // Gives late charges time to arrive before they are counted for the last time.
  await pass(60 * secondMs);
  expect(charges.length).toBeLessThanOrEqual(agreed);
  expect(charges.length).toBeGreaterThan(0);

  log('wants to give once more');
  // The new tab starts without thanks, which the loop below needs in order to run.
  await reload(current);
  for (let presses = 0; !tabs[current].isThanked; presses++) {
    if (presses > 20) throw new Error('The thanks never appear');
    await press();
    await pass(4 * secondMs);
  }
  // A second charge proves that the new gift wasn't taken for a repeat of the first. It allows one
  // more than agreed, besides any warnings accepted on the way.
  expect(charges.length).toBeGreaterThan(1);
  expect(charges.length).toBeLessThanOrEqual(agreed + 1);
  for (const { unmount } of tabs) await unmount();
}

test('nobody pays twice without a warning, and every gift is sent', async () => {
  jest.useFakeTimers();
  jest.mocked(useCaptcha).mockReturnValue({ fetchCaptcha: async () => 'captcha' });
  for (const walk of walks(300))
    await visit(walk).catch(error => {
      throw walk.addStepsTo(error);
    });
});
