/*
 * Mounts the real context provider over a fake network and a secure store held in memory, and
 * looks at it as a screen would, through the hook. A test usually fills the storage, chooses the
 * answers of the endpoints and then mounts the provider, in that order, because mounting already
 * reads the settings and checks the token. Answers may be swapped later, as each request asks for
 * the current one. Time is real unless a test turns on fake timers, which it needs for whatever
 * happens once a minute.
 */
import { act, renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { getStoredItem, setStoredItem } from '~/kit/storage';
import { clearDevice } from '~/kit/storage/clearDevice';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';
import { REQUEST_ERROR } from '~/service/attemptRequest';
import { CheckInService } from '~/service/CheckInService';
import { ITokenStatus } from '~/service/kioskToken';

import { KioskContextProvider, useKioskContext } from './KioskContext';

/**
 * Jest lifts the `jest.mock` call above the imports, and its factory may only use outer variables
 * whose names begin with `mock`.
 */
const mockSecrets = new Map<string, string>();
/**
 * A missing key reads as null. Reading and writing are `jest.fn`s, so that a test can make a
 * single call reject.
 */
const mockRead = jest.fn(async (key: string) => mockSecrets.get(key) ?? null);
const mockWrite = jest.fn(async (key: string, value: string) => void mockSecrets.set(key, value));
// The arrow functions look the mocks up when they are called. Passing `mockRead` itself would
// touch the constant before it is assigned, since the imports load this module first.
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: (key: string) => mockRead(key),
  setItemAsync: (key: string, value: string) => mockWrite(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

const minuteMs = 60_000;
/**
 * Counts from `Date.now()`, so under fake timers it follows the fake clock.
 */
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * minuteMs).toISOString();

/**
 * The minutes are those of the access token only. For example, `tokens(2, 20)` is "token 2", which
 * ends in 20 minutes, with "refresh 2".
 */
const tokens = (number: number, minutes = 120) => ({
  access_token: `token ${number}`,
  access_token_expires_at: inMinutes(minutes),
  refresh_token: `refresh ${number}`,
});

/**
 * Writes what an earlier set-up would have left behind, with token pair number 1. Only the two
 * tokens go to the protected storage; the time at which the access token ends is an ordinary item.
 */
async function storeKiosk({ minutes = 120 } = {}) {
  const { access_token, access_token_expires_at, refresh_token } = tokens(1, minutes);
  await setStoredItem('check_in_app_key', 'CHURCH');
  await setStoredItem('check_in_device_id', 'device 1');
  await setStoredItem('check_in_access_token_expires_at', access_token_expires_at);
  await setProtectedItem('check_in_access_token', access_token);
  await setProtectedItem('check_in_refresh_token', refresh_token);
}

/** Answers the requests whose address ends like this. Others get an empty response. */
const answer = (answers: Record<string, () => ReturnType<typeof network.answer>>) => {
  // Replaces the whole handler: an endpoint that a later call doesn't name is back to the empty
  // response.
  network.answer = ({ url }) => {
    const path = Object.keys(answers).find(end => url.split('?')[0].endsWith(end));
    // The function runs for each request, so the end of a new token is counted from the request
    // and not from the call of `answer`.
    return path ? answers[path]() : { body: {} };
  };
};

/**
 * Covers everything in the log, in the order of sending, and not only what came after the last
 * `answer`.
 */
const sentTo = (end: string) => network.sent.filter(({ url }) => url.split('?')[0].endsWith(end));

/** A response that the test sends when it wants to. */
function createLateAnswer() {
  // The promise runs its callback at once, so `send` is already the resolver when the object is
  // returned.
  let send = (_response: { status?: number; body?: unknown }) => {};
  const response = new Promise<{ status?: number; body?: unknown }>(resolve => (send = resolve));
  return {
    response,
    // Inside `act`, so that the state changes which the response sets off are done before the test
    // goes on.
    send: (answer: { status?: number; body?: unknown }) => act(async () => send(answer)),
  };
}

/**
 * With fake timers a test passes `isReady: false` and moves the clock itself until loading ends.
 * The result is live: `result.current` is the value of the latest render, while anything taken out
 * of it stays as it was.
 */
async function start({ isReady = true } = {}) {
  const { result } = await renderHook(useKioskContext, { wrapper: KioskContextProvider });
  if (isReady) await waitFor(() => expect(result.current.loading).toBe(false));
  return result;
}

/**
 * The async variant also lets promises settle between timers, which a request started by a timer
 * needs.
 */
const passMinute = () => act(() => jest.advanceTimersByTimeAsync(minuteMs));

beforeEach(clearDevice);
// Also runs after a failed test, so a fake clock doesn't reach the next one.
afterEach(() => jest.useRealTimers());

test('a new device is a kiosk that is not set up, and sends nothing', async () => {
  const kiosk = await start();
  expect(kiosk.current).toMatchObject({
    appKey: 'KIOSKS',
    tokenStatus: ITokenStatus.Missing,
    selectedKiosk: null,
    labelSizeId: 'DK-1202',
    deviceName: 'Check-in',
  });
  // Without a stored token, neither a renewal nor a request for the passcode may go out.
  expect(network.sent).toEqual([]);
});

test('what staff have set is there after a restart', async () => {
  await storeKiosk();
  const printer = { name: 'Front desk', url: '10.0.0.7' };
  const selectedKiosk = {
    kiosk_type: 'kiosk-config',
    kiosk_config: { id: '1', title: 'Door' },
  } as const;
  const before = await start();
  await act(async () => {
    await before.current.setPrinter(printer);
    await before.current.setSelectedKiosk(selectedKiosk);
    await before.current.setDeviceName('Tablet 3');
    await before.current.setIsLocked(true);
  });
  // A second provider stands for the restart. It gets no React state from the first one, so these
  // values must come from the storage.
  const after = await start();
  expect(after.current).toMatchObject({
    appKey: 'CHURCH',
    token: 'token 1',
    tokenStatus: ITokenStatus.Valid,
    printer,
    selectedKiosk,
    deviceName: 'Tablet 3',
    isLocked: true,
  });
  // The token has 120 minutes left, which is no reason to renew it.
  expect(sentTo('/token')).toEqual([]);
});

test('a late record of the last kiosk does not replace the one that staff have chosen', async () => {
  const config = (id: string, title: string) =>
    ({ kiosk_type: 'kiosk-config', kiosk_config: { id, title } }) as const;
  const kiosk = await start();
  // Taken from one render and used after later changes, so these functions must not rely on the
  // settings of the render that made them.
  const { setSelectedKiosk, updateSelectedKiosk } = kiosk.current;
  await act(async () => {
    await setSelectedKiosk(config('door', 'Door'));
    await updateSelectedKiosk(config('door', 'Front door'));
  });
  expect(kiosk.current.selectedKiosk).toEqual(config('door', 'Front door'));
  // The choice of the hall isn't awaited, so the record of the door arrives while it is still
  // being saved. The update has to compare ids with the newest choice: "door" is not "hall", and
  // nothing is stored.
  await act(async () => {
    void setSelectedKiosk(config('hall', 'Hall'));
    await updateSelectedKiosk(config('door', 'Front door'));
  });
  expect(kiosk.current.selectedKiosk).toEqual(config('hall', 'Hall'));
});

describe('renewing the token', () => {
  test('happens once for all who ask, and stores the new pair', async () => {
    // 29 minutes are few enough for a renewal at the start, which uses up "refresh 1".
    await storeKiosk({ minutes: 29 });
    answer({ '/token': () => ({ body: tokens(2) }) });
    const kiosk = await start();
    expect(kiosk.current).toMatchObject({ token: 'token 2', tokenStatus: ITokenStatus.Valid });

    // Token 2 still has 120 minutes left; without this the next check would just return it.
    await act(() => kiosk.current.invalidateToken());
    answer({ '/token': () => ({ body: tokens(3) }) });
    await act(async () => {
      const results = await Promise.all([1, 2, 3].map(() => kiosk.current.checkRefreshToken()));
      expect(results).toEqual(['token 3', 'token 3', 'token 3']);
    });
    // Two requests in all: one from the start and one shared by the three callers. The second
    // carries "refresh 2", so the first renewal did store its pair.
    expect(sentTo('/token').map(({ body }) => JSON.parse(body!).refresh_token)).toEqual([
      'refresh 1',
      'refresh 2',
    ]);
  });

  test('keeps the new refresh token even if the access token with it ends soon', async () => {
    await storeKiosk({ minutes: 10 });
    // 20 minutes are still too few, so the status stays expired although the renewal worked.
    // Dropping the pair for that reason would leave only a refresh token that has been used.
    answer({ '/token': () => ({ body: tokens(2, 20) }) });
    const kiosk = await start();
    expect(kiosk.current.tokenStatus).toBe(ITokenStatus.Expired);
    expect(await getProtectedItem('check_in_refresh_token')).toBe('refresh 2');
  });

  test('is tried again every minute during an outage, but not after a refusal', async () => {
    await storeKiosk({ minutes: 10 });
    jest.useFakeTimers();
    answer({ '/token': network.offline });
    const kiosk = await start({ isReady: false });
    // Gives the first check time to give up. Loading then ends without a valid token, so an outage
    // doesn't hold up the start.
    await act(() => jest.advanceTimersByTimeAsync(5000));
    expect(kiosk.current).toMatchObject({ loading: false, tokenStatus: ITokenStatus.Expired });
    answer({ '/token': () => ({ body: tokens(2) }) });
    await passMinute();
    expect(kiosk.current.tokenStatus).toBe(ITokenStatus.Valid);

    answer({ '/token': () => ({ status: 401 }) });
    await act(() => kiosk.current.invalidateToken());
    await passMinute();
    // Counted after the minute in which the refusal arrives, so the earlier attempts don't matter.
    // The next minute must add none.
    const { length } = sentTo('/token');
    await passMinute();
    expect(kiosk.current.tokenStatus).toBe(ITokenStatus.Expired);
    expect(sentTo('/token')).toHaveLength(length);
  });

  test('resets the kiosk if the church has deleted it', async () => {
    await storeKiosk({ minutes: 10 });
    // A 404 without a body counts as the service's own word that the kiosk is gone. The same
    // status with a text of some network doesn't, as the next test shows.
    answer({ '/token': () => ({ status: 404 }) });
    const kiosk = await start();
    // The reset may end after loading has, hence the wait.
    await waitFor(() => expect(kiosk.current.appKey).toBe('KIOSKS'));
    expect(kiosk.current).toMatchObject({ token: '', tokenStatus: ITokenStatus.Missing });
    expect(await getProtectedItem('check_in_refresh_token')).toBeNull();
  });

  test.each([
    [401, '<html>Hotel Wi-Fi</html>'],
    [404, '404 page not found'],
  ])('keeps the kiosk after the answer of a network: %i %s', async (status, body) => {
    await storeKiosk({ minutes: 10 });
    jest.useFakeTimers();
    // The statuses are those of a refusal and a deletion, but the bodies aren't the service's.
    // Both must pass for an outage, so a minute later the renewal is tried again and brings token
    // 2.
    answer({ '/token': () => ({ status, body }) });
    const kiosk = await start({ isReady: false });
    await act(() => jest.advanceTimersByTimeAsync(5000));
    answer({ '/token': () => ({ body: tokens(2) }) });
    await passMinute();
    expect(kiosk.current).toMatchObject({ appKey: 'CHURCH', token: 'token 2' });
  });

  test.each([{ body: tokens(2) }, { status: 404 }])(
    'changes nothing after a reset or a new set-up: %j',
    async late => {
      await storeKiosk();
      const kiosk = await start();
      // Both rounds use the same provider: first a reset, then a set-up for another church. The
      // first round empties the device, so each one stores the kiosk again.
      for (const isReset of [true, false]) {
        await storeKiosk();
        await act(() => kiosk.current.invalidateToken());
        const renewal = createLateAnswer();
        answer({
          '/token': () => renewal.response,
          '/verify': () => ({ body: { ...tokens(9), device_id: 'device 9' } }),
        });
        // Not awaited, as it can't end before the late answer is sent.
        const check = kiosk.current.checkRefreshToken();
        // The renewal must be under way before the kiosk changes, or there would be no late answer
        // to ignore. The log goes on through both rounds, hence 1 and then 2.
        await waitFor(() => expect(sentTo('/token')).toHaveLength(isReset ? 1 : 2));
        await act(async () => {
          if (isReset) await kiosk.current.resetKioskState();
          else await kiosk.current.handleSetupCode({ app_key: 'HARBOR', short_code: '123456' });
        });
        await renewal.send(late);
        // Only when the check has settled can a wrong write no longer follow, so the state is
        // compared after it.
        await act(async () => void (await check));
        expect(kiosk.current).toMatchObject(
          isReset
            ? { appKey: 'KIOSKS', token: '', tokenStatus: ITokenStatus.Missing }
            : { appKey: 'HARBOR', token: 'token 9', tokenStatus: ITokenStatus.Valid },
        );
        const stored = await getProtectedItem('check_in_refresh_token');
        expect(stored).toBe(isReset ? null : 'refresh 9');
      }
    },
  );
});

test('a secure store that fails once does not cost the token', async () => {
  await storeKiosk();
  const kiosk = await start();
  // Only the next read fails. The check must still resolve with token 1, not with an empty token.
  mockRead.mockRejectedValueOnce(new Error('locked'));
  await act(async () => expect(await kiosk.current.checkRefreshToken()).toBe('token 1'));
  expect(kiosk.current.token).toBe('token 1');
});

test.each([mockRead, mockWrite])(
  'a secure store that fails once does not lose the new refresh token',
  async access => {
    await storeKiosk();
    const kiosk = await start();
    await act(() => kiosk.current.invalidateToken());
    answer({
      '/token'() {
        // the old refresh token was good for one renewal
        if (sentTo('/token').length > 1) return { status: 401 };
        // Set while the request is being answered, so it hits the first read or write after the
        // new pair has arrived. A second renewal would get a 401, so the pair in hand has to be
        // kept and stored.
        access.mockRejectedValueOnce(new Error('locked'));
        return { body: tokens(2) };
      },
    });
    await act(async () => expect(await kiosk.current.checkRefreshToken()).toBe('token 2'));
    expect(await getProtectedItem('check_in_refresh_token')).toBe('refresh 2');
  },
);

describe('a set-up code', () => {
  const code = { app_key: 'HARBOR', short_code: '123456' };

  // Besides the two refusals, a token that ends in 10 minutes and a response without a token don't
  // count as accepted.
  test.each([{ status: 404 }, { status: 401 }, { body: tokens(9, 10) }, { body: {} }])(
    'that is not accepted changes nothing: %j',
    async refusal => {
      await storeKiosk();
      const kiosk = await start();
      const before = { ...kiosk.current };
      answer({ '/verify': () => refusal });
      await act(async () => {
        // A code may fail in two ways, by rejecting or by resolving with nothing; both are fine
        // here.
        const token = await kiosk.current.handleSetupCode(code).catch(() => 'refused');
        expect(token === undefined || token === 'refused').toBe(true);
      });
      const { appKey, token, kioskDeviceId, selectedKiosk } = before;
      expect(kiosk.current).toMatchObject({ appKey, token, kioskDeviceId, selectedKiosk });
      // The storage is checked too, since a restart would read the token from there.
      expect(await getProtectedItem('check_in_access_token')).toBe('token 1');
    },
  );

  test('is not refused by a web page of the network', async () => {
    // Staff would otherwise be told that a good code is wrong, when it never reached the service.
    answer({ '/verify': () => ({ status: 404, body: '<html>Hotel Wi-Fi</html>' }) });
    await expect(CheckInService.VerifySetupCode(code)).rejects.toThrow(REQUEST_ERROR.NO_INTERNET);
  });

  test('makes the tablet a kiosk of another church, without what belonged to the last one', async () => {
    await storeKiosk();
    await setStoredItem('check_in_org_key', 'grace');
    await setStoredItem('direct-print-station-id', 'station 1');
    await setStoredItem('kiosk-is-locked', 'true');
    const kiosk = await start();
    answer({ '/verify': () => ({ body: { ...tokens(9), device_id: 'device 9' } }) });
    await act(async () => void (await kiosk.current.handleSetupCode(code)));
    expect(kiosk.current).toMatchObject({
      appKey: 'HARBOR',
      token: 'token 9',
      kioskDeviceId: 'device 9',
      isLocked: false,
      selectedKiosk: null,
      directPrintStationId: undefined,
    });
    // The context doesn't offer this item, so it is read from the storage.
    expect(await getStoredItem('check_in_org_key')).toBeNull();
  });
});

test('the passcode is read once a configuration is assigned, and stays until there is another one', async () => {
  await storeKiosk();
  jest.useFakeTimers();
  answer({ '/unlock-codes': () => ({ status: 503 }) });
  const kiosk = await start({ isReady: false });
  await act(() => jest.advanceTimersByTimeAsync(2000));
  // The kiosk has a valid token but no configuration, so there is no passcode to ask for.
  expect(sentTo('/unlock-codes')).toEqual([]);
  const kiosk_config = { id: '1', title: 'Door' };
  await act(() => kiosk.current.setSelectedKiosk({ kiosk_type: 'kiosk-config', kiosk_config }));
  // Far less than a minute: the assignment itself starts the request.
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(kiosk.current).toMatchObject({ unlockCode: undefined, unlockCodeStatus: 503 });

  // a network's own JSON doesn't say that there is no passcode
  answer({ '/unlock-codes': () => ({ body: { blocked: true } }) });
  await passMinute();
  expect(kiosk.current).toMatchObject({ unlockCode: undefined, unlockCodeStatus: 0 });

  const body = { _embedded: { 'unlock-codes': [{ unlock_code: '2468' }] } };
  answer({ '/unlock-codes': () => ({ body }) });
  await passMinute();
  expect(kiosk.current).toMatchObject({ unlockCode: '2468', unlockCodeStatus: 200 });

  // a sign-in page of the network, no codes, and an outage in which the token ends
  answer({ '/unlock-codes': () => ({ body: '<html>' }) });
  await passMinute();
  answer({ '/unlock-codes': () => ({ body: { _embedded: { 'unlock-codes': [] } } }) });
  await passMinute();
  answer({ '/token': network.offline, '/unlock-codes': network.offline });
  await act(() => kiosk.current.invalidateToken());
  await passMinute();
  // None of the three minutes before may take the passcode away, or staff couldn't unlock the
  // kiosk during an outage. The status stays 200 as well, as it belongs to the code that is kept.
  expect(kiosk.current).toMatchObject({
    tokenStatus: ITokenStatus.Expired,
    unlockCode: '2468',
    unlockCodeStatus: 200,
  });

  // the secure store fails for a while
  const secrets = [...mockSecrets];
  // Reads now give null instead of failing, so the token becomes empty. The entries were copied
  // before, to put them back.
  mockSecrets.clear();
  await passMinute();
  expect(kiosk.current).toMatchObject({ token: '', unlockCode: '2468', unlockCodeStatus: 200 });
  secrets.forEach(([key, value]) => mockSecrets.set(key, value));

  const other = { _embedded: { 'unlock-codes': [{ unlock_code: '1111' }] } };
  answer({ '/token': () => ({ body: tokens(2) }), '/unlock-codes': () => ({ body: other }) });
  // Two minutes, since the first may go into renewing the token; the second then reads the
  // passcode with it.
  await passMinute();
  await passMinute();
  expect(kiosk.current.unlockCode).toBe('1111');
});
