/*
 * Tests the printer's status hook with fake time and a mocked connection check, so that minutes
 * pass at once. A small harness renders the hook, reads its latest status and changes the address,
 * while the flags of the shared print queue tell it about printing and show that it is checking.
 */
import { act, renderHook } from '#test';

import { checkConnection } from './checkConnection';
import { PrintQueue } from './PrintQueue';
import { usePrinterStatus } from './usePrinterStatus';

jest.mock('./checkConnection', () => ({ checkConnection: jest.fn() }));

const check = jest.mocked(checkConnection);
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

const start = async (url?: string) => {
  const { result, rerender, unmount } = await renderHook(
    ({ url }: { url?: string }) => usePrinterStatus(url ? { name: 'Printer', url } : undefined),
    { initialProps: { url } },
  );
  return { status: () => result.current, choose: (url: string) => rerender({ url }), unmount };
};

beforeEach(() => {
  jest.useFakeTimers();
  check.mockReset().mockResolvedValue('connected');
  // The queue outlives a single test, and a flag left true would keep the next hook from checking.
  PrintQueue.isPrinting = false;
});
afterEach(() => jest.useRealTimers());

test('checks the printer every 15 seconds, but not while it prints', async () => {
  const { status } = await start('10.0.0.7');
  await pass(1);
  expect(status()).toBe('connected');
  PrintQueue.isPrinting = true;
  // The timer at 15 seconds finds the printer busy and sets another for 30, which then checks
  // within the 36 seconds of this test.
  await pass(20);
  expect(check).toHaveBeenCalledTimes(1);
  PrintQueue.isPrinting = false;
  await pass(15);
  expect(check).toHaveBeenCalledTimes(2);
});

test('a check that never ends is given up after a minute, so that labels are printed', async () => {
  check.mockReturnValueOnce(new Promise(() => {}));
  const { status } = await start('10.0.0.7');
  await pass(6);
  expect([status(), PrintQueue.isCheckingPrinterStatus]).toEqual(['offline', true]);
  // Now 61 seconds have passed, one more than the limit of the check.
  await pass(55);
  expect(PrintQueue.isCheckingPrinterStatus).toBe(false);
  await pass(15);
  expect(status()).toBe('connected');
});

test('an answer of the last printer does not count for the next one', async () => {
  let answer = (_status: string) => {};
  check.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
  const { status, choose } = await start('10.0.0.7');
  check.mockResolvedValue('offline');
  await choose('10.0.0.8');
  // The effect for the old address is over, so this late answer neither shows nor sets another
  // timer.
  await act(async () => answer('connected'));
  expect(status()).toBe('offline');
  await pass(15);
  expect(check.mock.calls.map(([url]) => url)).toEqual(['10.0.0.7', '10.0.0.8', '10.0.0.8']);
});
