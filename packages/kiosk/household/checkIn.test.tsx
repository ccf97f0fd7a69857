/*
 * Drives the household page of the kiosk through whole check-ins against a faked service and looks
 * at what is sent, what is printed and which page is open. `serve` sets the answers, `open` goes
 * to the page with an event and a household already chosen, and the tests then press, type and
 * load again. The shared list `present` decides whom the service reports as checked in, so
 * changing it between two loads plays the part of another kiosk. Calling `serve` again in mid-test
 * changes the answers for later requests.
 */
import { DeviceEventEmitter } from 'react-native';

import { act, press, screen, type, waitFor } from '#test';

import { evelyn, event, household, mia, sentTo, serveFamily, theo } from '#test/fakeFamily';
import { currentPage, navigation, openPages, state } from '#test/kioskPages';
import { config, unlockCodes } from '#test/storedKiosk';

import type { PreCheckPass } from '~/checkIn/preCheckPass';
import { loadAgain } from '~/kit/loading/invalidate';
import { setStoredItem } from '~/kit/storage';

import type { CheckInContextValue } from '../CheckInContext';
import { PrintQueue } from '../printing/PrintQueue';

/**
 * The account id is derived from the profile id, so "theo" becomes "user theo". `_embedded` comes
 * last and replaces whatever the person or `fields` had there.
 */
const withAccount = <Person extends { id: string }>(person: Person, fields = {}) => ({
  ...person,
  ...fields,
  _embedded: { 'end-user': { id: `user ${person.id}` } },
});
/**
 * Has a phone number, so that most tests get past the contact without a form. Tests of the phone
 * step pass an adult with another `phone` instead.
 */
const parent = withAccount(evelyn, { phone: '3035550142', created_at: '2020-01-01T00:00:00Z' });
const sessions = ['Kids', 'Crafts'].map(title => ({ id: title, title, type: 'child' }));

/** The ids of those who are there, by which the service answers. */
let present: string[];

const record = (id: string) => ({
  id,
  action_type: 'check-in',
  label_code: 'K7W4',
  _embedded: { 'end-user': { id: `user ${id}` }, session: sessions[0] },
});

/**
 * `answers` is spread last and so replaces a default answer with the same key as a whole. A test
 * that replaces the household therefore gets neither `adult` nor Mia unless it lists them.
 */
function serve(answers: Parameters<typeof serveFamily>[0] = {}, adult: object = parent) {
  const members = [adult, withAccount(theo)];
  serveFamily({
    'GET /households/hart': {
      body: { ...household, _embedded: { members, 'guest-profiles': [withAccount(mia)] } },
    },
    'GET /sessions': { body: { _embedded: { sessions } } },
    'GET /check-ins': ({ url }) => {
      // A search for check-ins made by somebody finds one of "user x", who isn't in the household,
      // whatever `present` says.
      const isBy = url.includes('by-end-user');
      // The bracket belongs to the pattern: `[by-end-user.id]=user theo` must not count as a
      // search for Theo himself.
      const found = present.filter(id => url.includes(`[end-user.id]=user ${id}`));
      return { body: { _embedded: { 'check-ins': isBy ? [record('x')] : found.map(record) } } };
    },
    'GET /suggested-sessions': ({ url }) => ({
      body: { _embedded: { sessions: url.includes('user theo') ? [sessions[0]] : [] } },
    }),
    'POST /check-ins-multiple': ({ body }) => ({ status: 201, body: JSON.parse(body!) }),
    ...answers,
  });
}

const printer = { name: 'Printer', url: '192.168.1.20' };
const kiosk = {
  ...config,
  kiosk_config: { ...config.kiosk_config, print_labels: true, print_label_code: true },
};
/**
 * No job reaches a printer. The calls are kept, and tests count them or read the HTML of the
 * labels from them.
 */
const addJob = jest.spyOn(PrintQueue, 'addJob').mockReturnValue();
/** What stands on the labels, from the contact on. */
const contacts = () =>
  addJob.mock.calls.map(([{ html }]) => /Contact: .*/.exec(html)?.[0].replace(/<[^>]+>/g, ''));

const open = (begin?: (checkIn: CheckInContextValue) => void) =>
  openPages(['CheckInStart', 'HouseholdCheckIn'], {
    kiosk,
    // The test's own `begin` runs last, so it can change what was set here.
    begin(checkIn) {
      checkIn.setEvent(event);
      checkIn.setSelectedHousehold(household);
      begin?.(checkIn);
    },
  });

/**
 * Matches only the start, since the name of the checkbox may go on after the person's name.
 */
const person = (name: string) => screen.findByRole('checkbox', { name: new RegExp(`^${name}`) });
/**
 * The same text can stand on the page more than once, and the last one is pressed.
 */
const pressText = async (text: string) => press((await screen.findAllByText(text)).at(-1)!);
/**
 * Each request carries a list of records. Flattened, an empty result means that nobody was sent,
 * in however many requests.
 */
const sent = () => sentTo('POST /check-ins-multiple').flat();
const sentPeople = () => sent().map(({ _embedded }) => _embedded['end-user'].id);

// `present` and the spy outlive a single test, so both start afresh here. The printer has to be
// stored before the page opens, or there would be none to print on.
beforeEach(async () => {
  present = [];
  addJob.mockClear();
  await setStoredItem('selected-printer', JSON.stringify(printer));
});

/** From the phone of the child himself. */
const pass: PreCheckPass = {
  'event.id': event.id,
  'by-end-user.id': 'user theo',
  selections: ['theo', 'theo', 'stranger'].map(id => ({
    'end-user.id': `user ${id}`,
    'session.id': 'Crafts',
    'session.title': '',
  })),
};

test('who cannot be looked up is not checked in twice', async () => {
  serve({ 'GET /check-ins': { status: 503 } });
  await open();
  await screen.findByText(/503/);
  // Has to change before "Retry", whose load is the first to find Theo checked in.
  present = ['theo'];
  serve();
  await pressText('Retry');
  await screen.findByText('Checked in');
  await press(await person('Theo'));
  // A string matches the whole text, so this fails on "Check in 1": pressing Theo has not selected
  // him.
  await screen.findByText('Check in');
});

test('whoever another kiosk checks in leaves the selection', async () => {
  serve();
  await open();
  await press(await person('Theo'));
  await screen.findByText('Check in 1');
  present = ['theo'];
  await act(() => loadAgain('household'));
  await screen.findByText('Check in');

  // and is not sent either, if the page doesn't know it yet
  present = [];
  // Theo is selected again without a press: his id stays in the selection and was only filtered
  // out while he had a check-in.
  await act(() => loadAgain('household'));
  // Changed without a load, so the page still offers Theo. Only the lookup made while checking in
  // can notice him.
  present = ['theo'];
  await pressText('Check in 1');
  await screen.findByText('Checked in');
  expect(sent()).toEqual([]);
});

// The check-out shares the code P3XD with the second check-in and ends that one. The first, with
// K7W4, is still open, so looking at the newest record alone would give the wrong answer.
test('a child with two check-ins is still there when only the newer one has ended', async () => {
  const records = [
    { ...record('theo'), created_at: '1' },
    { ...record('theo'), created_at: '2', label_code: 'P3XD' },
    { ...record('theo'), created_at: '3', label_code: 'P3XD', action_type: 'check-out' },
  ];
  serve({
    'GET /check-ins': ({ url }) => ({
      body: { _embedded: { 'check-ins': url.includes('user theo') ? records : [] } },
    }),
  });
  await open();
  await screen.findByText('Checked in');
});

// Theo has the suggestion "Kids" and needs no question. Mia has none and two sessions to choose
// from, so she is asked, and cancelling leaves the count at 1.
test('"Cancel" deselects only a child without a session', async () => {
  serve();
  await open();
  await press(await person('Theo'));
  await press(await person('Mia'));
  await screen.findByText('Choose a session for Mia');
  await pressText('Cancel');
  await screen.findByText('Check in 1');

  await press(await person('Mia'));
  await pressText('Crafts');
  await pressText('Save');
  await pressText('Check in 2');
  await screen.findByText("You're checked in!");
  // The records follow the order of selection: Theo with his suggestion, then Mia with her choice.
  expect(sent().map(({ _embedded }) => _embedded.session.id)).toEqual(['Kids', 'Crafts']);
});

test('only somebody of the household is the contact', async () => {
  serve();
  await open(checkIn => checkIn.setAdultCheckingIn({ id: 'stranger', first_name: 'Sam' }));
  await press(await person('Theo'));
  await pressText('Check in 1');
  await waitFor(() => expect(sent()).toHaveLength(1));
  expect(sent()[0]._embedded['by-end-user']).toEqual({ id: 'user evelyn' });
});

test('a new phone number is on the label, also if somebody else has it already', async () => {
  serve({ 'PATCH /profiles/evelyn': { status: 409 } }, { ...parent, phone: '' });
  await open();
  await press(await person('Theo'));
  await pressText('Check in 1');
  await type(await screen.findByLabelText('Phone number'), '3035550142');
  await pressText('Continue');
  await screen.findByText("You're checked in!");
  // The service has refused the number with 409, yet the check-in goes on and the label shows what
  // was typed.
  expect(sentTo('PATCH /profiles/evelyn')).toEqual([{ phone: '3035550142' }]);
  expect(contacts()[0]).toBe('Contact: Evelyn Hart • (303) 555-0142');
});

test('a stored number from abroad is good enough', async () => {
  const answers = { 'GET /check-ins': { body: { count: 0 } } };
  serve(answers, { ...parent, phone: '4917012345678' });
  await open();
  await press(await person('Theo'));
  await pressText('Check in 1');
  await pressText('Continue');
  await screen.findByText("You're checked in!");
  // The number has 13 digits and doesn't look like a local one, but "Continue" accepts it without
  // saving anything.
  expect(sentTo('PATCH /profiles/evelyn')).toEqual([]);
});

// For anybody but Theo the request never settles. A page that waited for every suggestion would
// never get to "Check in 1".
test('nobody waits long for suggestions, and those that have come count', async () => {
  const suggestion = { body: { _embedded: { sessions: [sessions[0]] } } };
  const answers = {
    'GET /suggested-sessions': ({ url }: { url: string }) =>
      url.includes('theo') ? suggestion : new Promise<never>(() => {}),
  };
  serve(answers);
  await open();
  await press(await person('Theo'));
  await screen.findByText('Check in 1');

  // a later load may have none, and the choice stays
  serve({ 'GET /suggested-sessions': { status: 503 } });
  await act(() => loadAgain('household'));
  await screen.findByText('Check in 1');
});

test('whoever cancels while the phone number is being saved is not checked in', async () => {
  // Becomes the function that answers the PATCH once the request has been made, so the test
  // decides when saving ends.
  let answer = () => {};
  serve(
    {
      'PATCH /profiles/evelyn': () =>
        new Promise(resolve => (answer = () => resolve({ body: parent }))),
    },
    { ...parent, phone: '' },
  );
  await open();
  await press(await person('Theo'));
  await pressText('Check in 1');
  await type(await screen.findByLabelText('Phone number'), '3035550142');
  await pressText('Continue');
  await pressText('Cancel');
  // The number is saved only after "Cancel", and this late answer must not start the check-in.
  await act(async () => answer());
  expect(sent()).toEqual([]);
});

test('a household without adults gets some, and then chooses its contact', async () => {
  const serveMembers = (...members: object[]) =>
    serve({ 'GET /households/hart': { body: { ...household, _embedded: { members } } } });
  const child = withAccount(theo);
  serveMembers(child);
  await open();
  await person('Theo');
  await act(async () => navigation.setParams({ qrCode: JSON.stringify(pass) }));
  await screen.findByText('Add an adult');
  await press(screen.getByLabelText('Close'));

  serveMembers(child, parent, withAccount({ ...evelyn, id: 'sam', first_name: 'Sam' }));
  await act(() => loadAgain('household'));
  // The pass has left Theo selected, even though the form for an adult was closed. With two adults
  // there is now a contact to choose.
  await pressText('Check in 1');
  await screen.findByText('Choose a primary contact for this check-in');
  await pressText('Sam Hart');
  await pressText('Continue');
  await waitFor(() => expect(sent()).toHaveLength(1));
  expect(sent()[0]._embedded['by-end-user']).toEqual({ id: 'user sam' });
});

const known = { body: unlockCodes('2468') };
const none = { body: unlockCodes() };

// Each row gives the answers to the code request in turn, whether it is a roll call, the page on
// which it ends and the number of print jobs.
test.each([
  ['visitors need the passcode', [known], false, 'PinScreen', 0],
  ['staff in a roll call do not', [known], true, 'HouseholdCheckIn', 1],
  ['a kiosk without a passcode does not ask', [none], false, 'HouseholdCheckIn', 1],
  ['nor does one that learns it only now', [{ status: 503 }, none], false, 'HouseholdCheckIn', 1],
])('to print labels again: %s', async (_, codes, isRollCall, page, labels) => {
  present = ['theo'];
  const answers = [...codes];
  // The last answer stays and is repeated. In the fourth row the first request gets 503 and each
  // later one an empty list of codes.
  serve({ 'GET /unlock-codes': () => (answers.length > 1 ? answers.shift()! : answers[0]) });
  await open(checkIn => checkIn.setIsRollCall(isRollCall));
  await pressText('Reprint labels');
  await waitFor(() => expect([currentPage(), addJob.mock.calls.length]).toEqual([page, labels]));
});

test('nothing closes a check-in that is running', async () => {
  let answer = () => {};
  serve({
    'POST /check-ins-multiple': () =>
      new Promise(resolve => (answer = () => resolve({ status: 500 }))),
  });
  await open();
  await press(await person('Theo'));
  await pressText('Check in 1');
  await waitFor(() => expect(sent()).toHaveLength(1));
  // This is the event behind the back button on Android. It arrives while the request is still
  // open, and the page has to stay.
  await act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));
  expect(currentPage()).toBe('HouseholdCheckIn');
  await act(async () => answer());
  await screen.findByText(/Unable to save.*500/);
  // After the failure Theo is still selected, so the same check-in can be tried again.
  await screen.findByText('Check in 1');
  expect(state.checkIn.selectedHousehold?.id).toBe('hart');
});

test('a pass checks people in once, also if the household loads again', async () => {
  const grandmother = withAccount({ ...evelyn, id: 'ann', first_name: 'Ann' });
  const members = [grandmother, parent, withAccount(theo)];
  serve({
    'GET /households/hart': { body: { ...household, _embedded: { members } } },
    'POST /check-ins-multiple': { status: 500 },
  });
  await open();
  await person('Theo');
  // The pass names Theo twice and a stranger once, and just one record may come of it. It stays in
  // the page's parameters, so the load below meets it again.
  await act(async () => navigation.setParams({ qrCode: JSON.stringify(pass) }));
  await screen.findByText(/Unable to save.*500/);
  await act(() => loadAgain('household'));
  expect(sentPeople()).toEqual(['user theo']);
  // the contact is the adult who has a number
  expect(sent()[0]).toMatchObject({
    source: 'pre_check',
    _embedded: { session: { id: 'Crafts' }, 'by-end-user': { id: 'user evelyn' } },
  });
});
