/*
 * Plays random visits of one family to two tablets over networks that delay, refuse or lose
 * requests, and checks that labels and roll agree in the end. A visit presses until it succeeds or
 * the tablet no longer offers the child, and between presses it may change the session, the tablet
 * or the time. Both tablets write to one service but remember their own unclear requests. After a
 * last wait, every printed label must be in the roll, and no tablet may hand out another.
 */
import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { getFilteredCheckIns } from '~/checkIn/getFilteredCheckIns';
import type { CheckIn } from '~/service/CheckInService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { type Walk, walks } from '../../../tests/walk';
import type { NewCheckIn } from './checkInOnce';

const secondMs = 1000;
const wait = (ms: number) => new Promise<void>(resolve => void setTimeout(resolve, ms));

/** What can become of a request: when the service takes it, and when the response comes, in seconds. */
const networks = {
  good: { taken: 0, response: 0 },
  slow: { taken: 20, response: 20 },
  'too slow': { taken: 40, response: 40 },
  refused: { response: 0, status: 503 },
  full: { response: 0, status: 400 },
  'lost after it was taken': { taken: 0, response: 1, status: 0 },
  'taken after its failure': { taken: 15, response: 0, status: 503 },
} satisfies Record<string, { taken?: number; response: number; status?: number }>;

type Network = keyof typeof networks;

/** A service that takes check-ins and check-outs as the real one does. */
function createService() {
  // Only grows: a check-out is a record too, and who is present is worked out anew at each read.
  const records: CheckIn[] = [];
  const state = { network: 'good' as Network, isReadable: true };
  const getPresent = () => {
    const [checkIns, checkOuts] = ['check-in', 'check-out'].map(type =>
      records.filter(({ action_type }) => action_type === type),
    );
    return getFilteredCheckIns(checkIns, checkOuts).filteredCheckIns;
  };
  const take = (sent: NewCheckIn[]) => {
    // The padding keeps text order the same as number order, so that 000009 comes before 000010.
    const created_at = String(records.length).padStart(6, '0');
    const added = sent.map((record): CheckIn => {
      const theirs = getPresent().filter(other => endUserIdOf(other) === endUserIdOf(record));
      // A check-out takes over the code of the person's newest check-in. Without one to end, it
      // gets a new code, as a check-in does.
      const ended = record.action_type === 'check-out' ? theirs.at(-1) : undefined;
      const label_code = ended?.label_code ?? `code ${created_at}`;
      return { ...record, id: created_at, created_at, label_code };
    });
    records.push(...added);
    return added;
  };
  return {
    state,
    getPresent,
    async send(sent: NewCheckIn[]): Promise<ServiceResponse<CheckIn[]>> {
      const { taken, response, status }: { taken?: number; response: number; status?: number } =
        networks[state.network];
      let body: CheckIn[] | undefined;
      // Not awaited, because the service may take a request long after its failure was reported,
      // as with 15 s against 0 s.
      if (taken !== undefined) void wait(taken * secondMs).then(() => (body = take(sent)));
      // The extra millisecond lets a request that is taken in the same second fill `body` first.
      await wait(response * secondMs + 1);
      return status === undefined ? { status: 201, body } : { status, ok: false };
    },
    async findCurrent(ids: string[]) {
      if (!state.isReadable) throw new Error('The service is down');
      return getPresent().filter(checkIn => ids.includes(endUserIdOf(checkIn)!));
    },
  };
}

/** Tablets that know nothing of each other. */
const tablets = ['door', 'hall'].map(id => {
  let module!: typeof import('./checkInOnce');
  // Loads the module once for each tablet, so that each has its own memory of unclear requests.
  jest.isolateModules(() => (module = require('./checkInOnce')));
  return { id, ...module };
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A family checks its child in, and tries again until it works. */
async function visit({ seed, pick, log }: Walk) {
  const service = createService();
  const event = { id: `event ${seed}` };
  const labels: CheckIn[] = [];

  async function press(tablet: (typeof tablets)[number], session: string) {
    // Names no adult, so only the tablet tells whose check-in it is.
    const record: NewCheckIn = {
      action_type: 'check-in',
      _embedded: {
        'end-user': { id: 'Theo' },
        session: { id: session },
        event,
        device: { id: tablet.id },
      },
    };
    const pressed = tablet.checkInOnce({
      records: [record],
      send: service.send,
      undo: checkIns =>
        service.send(checkIns.map(({ _embedded }) => ({ action_type: 'check-out', _embedded }))),
      findCurrent: service.findCurrent,
    });
    let result: Awaited<typeof pressed> | undefined;
    void pressed.then(value => (result = value));
    // The press waits on fake timers, so the clock has to move until it settles.
    while (!result) await jest.advanceTimersByTimeAsync(secondMs);
    return result;
  }

  let tablet = pick(tablets);
  let session = pick(['Explorers', 'Youth']);
  const isFree = ({ isUnclear }: (typeof tablets)[number]) =>
    service.getPresent().every(checkIn => isUnclear(event.id, checkIn));

  for (let tries = 0; isFree(tablet); tries++) {
    // After six tries the network is good and the service readable, so a visit that still goes on
    // past the limit below is stuck.
    service.state.network = tries < 6 ? pick(Object.keys(networks) as Network[]) : 'good';
    service.state.isReadable = tries >= 6 || pick([true, true, false]);
    log(`${tablet.id}: ${session}, ${service.state.network} ${service.state.isReadable}`);
    const { created, recovered, failure } = await press(tablet, session);
    labels.push(...created, ...recovered);
    log(`→ ${JSON.stringify({ created: created.length, recovered: recovered.length, failure })}`);
    if (!failure) {
      // One child was sent, so a success means one label, either new or recovered.
      expect(created.length + recovered.length).toBe(1);
      break;
    }
    if (tries > 20) throw new Error('It never works');
    const next = pick(['again', 'again', 'session', 'tablet', 'wait']);
    log(next);
    if (next === 'tablet') {
      tablet = pick(tablets);
      await jest.advanceTimersByTimeAsync(15 * secondMs);
    }
    if (next === 'session') session = pick(['Explorers', 'Youth']);
    if (next === 'wait') await jest.advanceTimersByTimeAsync(pick([10, 60, 80]) * secondMs);
  }

  service.state.network = 'good';
  service.state.isReadable = true;
  // only the tablet that has lost a check-in gives its labels to whoever comes next
  const from = service.getPresent().at(-1)?._embedded?.device?.id;
  // Without labels, the visit ended because this tablet no longer offered the child, so the newest
  // check-in must be from elsewhere.
  if (!labels.length) expect(from).not.toBe(tablet.id);
  for (const other of tablets) if (other.id !== from) expect(isFree(other)).toBe(false);

  // Just over the 120 s for which a request can stay unclear. By then, late requests have arrived
  // too.
  await jest.advanceTimersByTimeAsync(121 * secondMs);
  const present = service.getPresent();
  const codes = present.map(({ label_code }) => label_code);
  log(`in the roll: ${codes}`);
  expect(codes.length).toBeGreaterThan(0);
  expect(codes).toEqual(expect.arrayContaining(labels.map(({ label_code }) => label_code)));
  // Two tablets may both have checked the child in, so the chosen session need only be among those
  // present.
  if (labels.length)
    expect(present.map(({ _embedded }) => _embedded?.session?.id)).toContain(session);
  for (const other of tablets) {
    expect(isFree(other)).toBe(false);
    // The child is present and nothing is unclear any more, so a press must neither create nor
    // recover.
    const { created, recovered } = await press(other, session);
    expect([...created, ...recovered]).toEqual([]);
  }
}

test('families in a bad network get labels that fit, and strangers get none', async () => {
  // One after another, because the walks share the fake clock and the tablets' modules.
  for (const walk of walks(500))
    await visit(walk).catch(error => {
      throw walk.addStepsTo(error);
    });
});
