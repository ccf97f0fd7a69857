/*
 * Runs the guest's screen on a fake network and fake timers, to check the polling through success,
 * failure and recovery.
 */
import { act, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { JoinChat } from './JoinChat';

jest.mock('./JoinClip', () => ({ JoinClip: () => null }));

const people = (count: number) => ({
  body: { _embedded: { 'open-channel-participants': Array(count).fill({}) } },
});
/**
 * Advancing inside `act` applies the state updates of the answered requests before the next
 * assertion.
 */
const pass = (ms: number) => act(async () => jest.advanceTimersByTimeAsync(ms));
const requests = () => network.sent.filter(({ url }) => url.includes('participants')).length;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('keeps the last participant count while requests fail, and continues polling', async () => {
  network.answer = () => people(7);
  await show(
    <JoinChat
      appKey="CHURCH"
      channel={{ uuid: 'a-b', chat_client_channel_id: 'open' }}
      setShowAuthModal={() => {}}
    />,
  );
  await pass(0);
  screen.getByText('7 people');

  network.answer = () => ({ status: 500 });
  await pass(60_000);
  screen.getByText('7 people');

  network.answer = () => people(1);
  await pass(10_000);
  screen.getByText('1 person');

  // after 13 successful responses it polls every 30 seconds
  await pass(110_000);
  // The polls succeeded at 0 and 70 seconds, then 11 times from 80 to 180, which makes 13. The
  // failures from 10 to 60 don't count. At the old pace, the next 30 seconds would bring three
  // requests instead of one.
  const before = requests();
  await pass(30_000);
  expect(requests() - before).toBe(1);
});
