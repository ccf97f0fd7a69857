/*
 * Runs `checkInOnce` against a service in memory whose answers can part from its records: a
 * response may be lost, late or a refusal, whether or not the check-ins are there. A test scripts
 * the next answer, presses through `checkIn`, and compares the people created and recovered with
 * what the service holds. The module under test remembers unclear requests between presses, and so
 * between tests too. Timers are faked, so waits pass only when a test advances the clock.
 */
import { endUserIdOf } from '~/checkIn/endUserIdOf';
import type { CheckIn } from '~/service/CheckInService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { checkInOnce, isUnclear, type NewCheckIn } from './checkInOnce';

type Answer = ServiceResponse<CheckIn[]> | Promise<ServiceResponse<CheckIn[]>>;

const lost = { status: 0, ok: false };
let event = 0;

/** A check-in service, whose answers can differ from what it does. */
function createService() {
  // Holds the same objects that callers get back, so that `undo` can find them by identity.
  const present: CheckIn[] = [];
  const add = (records: NewCheckIn[]) => {
    // Taken before the push and shared by everybody in one call: a call that finds two records
    // present gives `code 2` to all it adds.
    const code = `code ${present.length}`;
    const added = records.map(record => ({ ...record, id: code, label_code: code }));
    present.push(...added);
    return added;
  };
  let next: (records: NewCheckIn[]) => Answer = records => ({ status: 201, body: add(records) });
  const usual = next;
  const undo = (checkIns: CheckIn[]): Answer => {
    // Loops over a copy, because a caller may pass `present` itself, and splicing it under the
    // loop would skip records. Each one must still be present: an index of -1 would remove the
    // last record instead.
    for (const checkIn of [...checkIns]) present.splice(present.indexOf(checkIn), 1);
    return { status: 201 };
  };
  let nextUndo = undo;
  let isDown = false;
  return {
    add,
    /** Whether the kiosk offers to check somebody in who is there. */
    isFree: (id: string) =>
      present
        .filter(checkIn => endUserIdOf(checkIn) === id)
        .every(checkIn => isUnclear(`event ${event}`, checkIn)),
    present: () => present.map(checkIn => `${endUserIdOf(checkIn)} ${checkIn.label_code}`),
    records: present,
    undo,
    answerOnce: (answer: typeof next) => (next = answer),
    answerUndoOnce: (answer: typeof undo) => (nextUndo = answer),
    breakDown: (down: boolean) => (isDown = down),
    checkIn: (...people: (string | NewCheckIn)[]) =>
      checkInOnce({
        records: people.map(person => (typeof person === 'string' ? toRecord(person) : person)),
        async send(records) {
          const answer = next;
          // Set back before the answer runs, so that a scripted answer serves one request even if
          // it never settles.
          next = usual;
          return answer(records);
        },
        async undo(checkIns) {
          const answer = nextUndo;
          nextUndo = undo;
          return answer(checkIns);
        },
        async findCurrent(ids) {
          // This is no `LoadError`, so `checkInOnce` reports it with status 0.
          if (isDown) throw new Error('The service is down');
          return present.filter(checkIn => ids.includes(endUserIdOf(checkIn)!));
        },
      }),
  };
}

/**
 * By default the adult and the tablet are those of the kiosk under test. A record added straight
 * to the service can therefore pass for its own, unless `changes` says otherwise.
 */
const toRecord = (id: string, changes: NewCheckIn['_embedded'] = {}): NewCheckIn => ({
  action_type: 'check-in',
  _embedded: {
    'end-user': { id },
    'by-end-user': { id: 'Evelyn' },
    event: { id: `event ${event}` },
    session: { id: 'Explorers' },
    device: { id: 'door' },
    ...changes,
  },
});

const namesOf = (checkIns: CheckIn[]) => checkIns.map(endUserIdOf);

beforeEach(() => {
  // Requests are remembered by event and person. Without a new event, one that a test leaves
  // unclear would hold Mia back in the next.
  event += 1;
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('somebody whom another kiosk has checked in is not sent again, and gets no labels here', async () => {
  const service = createService();
  service.add([toRecord('Mia')]);
  const { created, recovered } = await service.checkIn('Mia', 'Noah');
  // Mia's record has the adult and tablet of this kiosk, but none of its requests is unclear, so
  // she isn't recovered either.
  expect([namesOf(created), recovered]).toEqual([['Noah'], []]);
  expect(service.present()).toEqual(['Mia code 0', 'Noah code 1']);
});

test.each([0, 500, 502, 504])(
  'after a lost answer with status %i, it looks who is there',
  async status => {
    const service = createService();
    service.answerOnce(records => {
      service.add(records);
      return { status, ok: false };
    });
    const { created, failure } = await service.checkIn('Mia', 'Noah');
    expect([namesOf(created), failure]).toEqual([['Mia', 'Noah'], undefined]);
  },
);

test('after a lost request, nobody gets the code with which somebody else has come', async () => {
  const service = createService();
  service.answerOnce(() => {
    // Sofia isn't Evelyn, who sends from here, so this check-in can't be the result of the lost
    // request.
    service.add([toRecord('Mia', { 'by-end-user': { id: 'Sofia' } })]);
    return lost;
  });
  expect(await service.checkIn('Mia')).toMatchObject({ created: [], failure: lost });
  const { created, recovered } = await service.checkIn('Mia', 'Noah');
  expect([namesOf(created), recovered]).toEqual([['Noah'], []]);
  expect(service.isFree('Mia')).toBe(false);
});

test('a lost request is no success because another kiosk has checked one of them in', async () => {
  const service = createService();
  service.answerOnce(() => {
    // This record looks like the kiosk's own. Only the count gives it away: one of two people is
    // there, and a request checks in everybody or nobody.
    service.add([toRecord('Mia')]);
    return lost;
  });
  expect(await service.checkIn('Mia', 'Noah')).toMatchObject({ created: [], failure: lost });
  expect(namesOf((await service.checkIn('Mia', 'Noah')).created)).toEqual(['Noah']);
});

test('if it cannot look either, the next press does, and the labels come then', async () => {
  const service = createService();
  service.answerOnce(records => {
    service.add(records);
    service.breakDown(true);
    return lost;
  });
  expect(await service.checkIn('Mia')).toMatchObject({ created: [], failure: { status: 0 } });
  // nothing is sent while nobody knows who is there
  expect(await service.checkIn('Mia')).toMatchObject({ created: [], failure: { status: 0 } });
  // Mia is present, but nobody has her labels, so the kiosk must go on offering her.
  expect(service.isFree('Mia')).toBe(true);

  service.breakDown(false);
  const { created, recovered } = await service.checkIn('Mia', 'Noah');
  expect([namesOf(recovered), namesOf(created)]).toEqual([['Mia'], ['Noah']]);
  expect(service.present()).toEqual(['Mia code 0', 'Noah code 1']);
  expect(service.isFree('Mia')).toBe(false);
});

test('a request that is still on its way holds back the next one', async () => {
  const service = createService();
  let arrive = () => {};
  service.answerOnce(
    records =>
      new Promise(resolve => {
        arrive = () => resolve({ status: 201, body: service.add(records) });
      }),
  );
  const first = service.checkIn('Mia');
  // The press gives up after 30 s, while its request stays open and remembered.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await first).toMatchObject({ created: [], failure: { status: 0 } });

  const second = service.checkIn('Mia');
  await jest.advanceTimersByTimeAsync(10_000);
  // The first request ends 10 s into the second press, which then finds Mia instead of sending her
  // again.
  arrive();
  expect(namesOf((await second).recovered)).toEqual(['Mia']);
  expect(service.present()).toEqual(['Mia code 0']);
});

test('a request that never ends holds the next one back for two minutes', async () => {
  const service = createService();
  service.answerOnce(() => new Promise(() => {}));
  // This request counts as ended at 120 s. The second press waits from 60 s to 90 s and gives up;
  // the third starts at 90 s and can send at 120 s.
  void service.checkIn('Mia');
  await jest.advanceTimersByTimeAsync(60_000);
  const second = service.checkIn('Mia');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await second).toMatchObject({ created: [], failure: { status: 0 } });
  const third = service.checkIn('Mia');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(namesOf((await third).created)).toEqual(['Mia']);
});

test('after a refusal, everybody can try again at once', async () => {
  const service = createService();
  const full = { status: 400, ok: false, errors: [{ code: 'session_full' }] };
  service.answerOnce(() => full);
  // A refusal leaves nothing unclear, so the next press sends without any advance of the clock.
  expect((await service.checkIn('Mia')).failure).toBe(full);
  expect(namesOf((await service.checkIn('Mia')).created)).toEqual(['Mia']);
});

/** Mia is checked in to Explorers, but nobody has heard of it, and she wants to go to Youth. */
async function loseCheckIn(service: ReturnType<typeof createService>) {
  service.answerOnce(records => {
    service.add(records);
    service.breakDown(true);
    return lost;
  });
  await service.checkIn('Mia');
  service.breakDown(false);
  return toRecord('Mia', { session: { id: 'Youth' } });
}

test('who has corrected the session goes there', async () => {
  const service = createService();
  const youth = await loseCheckIn(service);
  // Mia's check-in to Explorers ends before the new request goes out, so two records remain and
  // not three.
  const { created } = await service.checkIn(youth, 'Noah');
  expect(created.map(({ _embedded }) => _embedded?.session?.id)).toEqual(['Youth', 'Explorers']);
  expect(service.present()).toHaveLength(2);
});

test.each(['device', 'session'])('a check-in that names no %s never ends', async field => {
  const service = createService();
  const youth = await loseCheckIn(service);
  const [checkIn] = service.records;
  // Without a device, the check-in can't be matched to this tablet. Without a session, it matches,
  // but nothing shows that the choice has changed.
  Object.assign(checkIn._embedded!, { [field]: undefined });
  await service.checkIn(youth);
  expect(service.records).toHaveLength(1);
  expect(service.records[0]).toBe(checkIn);
});

test('no late check-out ends a new check-in', async () => {
  const service = createService();
  const youth = await loseCheckIn(service);
  service.answerUndoOnce(() => {
    // The check-out takes effect 20 s after its failure was reported. The next press waits until
    // 25 s have passed, so it can't hit the new check-in.
    setTimeout(() => service.undo(service.records), 20_000);
    return { status: 503, ok: false };
  });
  expect((await service.checkIn(youth)).failure?.status).toBe(503);
  const second = service.checkIn(youth);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(namesOf((await second).created)).toEqual(['Mia']);
  expect(service.present()).toHaveLength(1);
});
