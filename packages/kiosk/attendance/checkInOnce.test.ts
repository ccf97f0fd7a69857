import { endUserIdOf } from '~/checkIn/endUserIdOf';
import type { CheckIn } from '~/service/CheckInService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { checkInOnce, isUnclear, type NewCheckIn } from './checkInOnce';

type Answer = ServiceResponse<CheckIn[]> | Promise<ServiceResponse<CheckIn[]>>;

const lost = { status: 0, ok: false };
let event = 0;

/** A check-in service, whose answers can differ from what it does. */
function createService() {
  const present: CheckIn[] = [];
  const add = (records: NewCheckIn[]) => {
    const code = `code ${present.length}`;
    const added = records.map(record => ({ ...record, id: code, label_code: code }));
    present.push(...added);
    return added;
  };
  let next: (records: NewCheckIn[]) => Answer = records => ({ status: 201, body: add(records) });
  const usual = next;
  let isDown = false;
  return {
    add,
    present: () => present.map(checkIn => `${endUserIdOf(checkIn)} ${checkIn.label_code}`),
    answerOnce: (answer: typeof next) => (next = answer),
    breakDown: (down: boolean) => (isDown = down),
    checkIn: (...people: string[]) =>
      checkInOnce({
        records: people.map(id => toRecord(id)),
        async send(records) {
          const answer = next;
          next = usual;
          return answer(records);
        },
        async findCurrent(ids) {
          if (isDown) throw new Error('The service is down');
          return present.filter(checkIn => ids.includes(endUserIdOf(checkIn)!));
        },
      }),
  };
}

const toRecord = (id: string, by = 'Evelyn'): NewCheckIn => ({
  action_type: 'check-in',
  _embedded: { 'end-user': { id }, 'by-end-user': { id: by }, event: { id: `event ${event}` } },
});

const namesOf = (checkIns: CheckIn[]) => checkIns.map(endUserIdOf);

beforeEach(() => {
  event += 1;
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('somebody whom another kiosk has checked in is not sent again, and gets no labels here', async () => {
  const service = createService();
  service.add([toRecord('Mia')]);
  const { created, recovered } = await service.checkIn('Mia', 'Noah');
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
    service.add([toRecord('Mia', 'Sofia')]);
    return lost;
  });
  expect(await service.checkIn('Mia')).toMatchObject({ created: [], failure: lost });
  const { created, recovered } = await service.checkIn('Mia', 'Noah');
  expect([namesOf(created), recovered]).toEqual([['Noah'], []]);
  expect(isUnclear(`event ${event}`, 'Mia')).toBe(false);
});

test('a lost request is no success because another kiosk has checked one of them in', async () => {
  const service = createService();
  service.answerOnce(() => {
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
  expect(isUnclear(`event ${event}`, 'Mia')).toBe(true);

  service.breakDown(false);
  const { created, recovered } = await service.checkIn('Mia', 'Noah');
  expect([namesOf(recovered), namesOf(created)]).toEqual([['Mia'], ['Noah']]);
  expect(service.present()).toEqual(['Mia code 0', 'Noah code 1']);
  expect(isUnclear(`event ${event}`, 'Mia')).toBe(false);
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
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await first).toMatchObject({ created: [], failure: { status: 0 } });

  const second = service.checkIn('Mia');
  await jest.advanceTimersByTimeAsync(10_000);
  arrive();
  expect(namesOf((await second).recovered)).toEqual(['Mia']);
  expect(service.present()).toEqual(['Mia code 0']);
});

test('a request that never ends holds the next one back for two minutes', async () => {
  const service = createService();
  service.answerOnce(() => new Promise(() => {}));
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
  expect((await service.checkIn('Mia')).failure).toBe(full);
  expect(namesOf((await service.checkIn('Mia')).created)).toEqual(['Mia']);
});
