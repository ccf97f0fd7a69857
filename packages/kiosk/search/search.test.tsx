/*
 * Drives the kiosk's search pages against a fake service, from typed digits or an address to the
 * page that opens. The requests that were sent are compared as well as the page and the check-in
 * state, because a wrong filter could still lead to the right page. A test calls serveFamily
 * before it searches, and may call it again to change the answers for its next search.
 */
import { act, giveSize, press, screen, type, waitFor } from '#test';

import { evelyn, event, household, profiles, sentTo, serveFamily } from '#test/fakeFamily';
import { network } from '#test/fakeNetwork';
import { currentPage, navigation, openPages, state } from '#test/kioskPages';

import { canSearchFor, findByContact } from './findFamily';

const begin: Parameters<typeof openPages>[1] = { begin: checkIn => checkIn.setEvent(event) };
const button = (name: string) => screen.getByRole('button', { name });

async function enter(digits: string) {
  for (const digit of digits) await press(screen.getByLabelText(digit));
}

/** The filters of the last search, as the service reads them. */
const lastSearch = () =>
  new URL(network.sent.findLast(({ url }) => url.includes('/profiles'))!.url).searchParams;

const searches = () => sentTo('GET /profiles').length;

async function searchByPhone() {
  await openPages(['CheckInStart', 'SearchProfile'], begin);
  await giveSize(800, 500); // the keys appear when their space is measured
  await enter('3035550142');
}

test('the tenth digit finds the household with one request', async () => {
  serveFamily({ 'GET /profiles': profiles({ ...evelyn }) });
  await searchByPhone();
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  expect(searches()).toBe(1);
  // The ten typed digits are searched in two forms, as they are and with a 1 in front, so
  // 3035550142 also finds a profile saved as 13035550142. Both go in one filter, which is why one
  // request is enough.
  expect(lastSearch().get('filter[phone|phone]')).toBe('3035550142|13035550142');
  expect(state.checkIn.selectedHousehold).toEqual(household);
  expect(state.checkIn.adultCheckingIn?.id).toBe('evelyn');
});

test('an answer that comes after the family has left opens nothing', async () => {
  // Does nothing until the request is made. Then it becomes the resolver of that request, so the
  // test decides when the service answers.
  let answer = (_: ReturnType<typeof profiles>) => {};
  serveFamily({ 'GET /profiles': () => new Promise(resolve => (answer = resolve)) });
  await searchByPhone();
  await act(async () => navigation.goBack());
  await act(async () => answer(profiles(evelyn)));
  // A late answer would open its page a moment later, not at once. Without this wait, the checks
  // below would pass before a wrong page had time to open.
  await act(() => new Promise(resolve => setTimeout(resolve, 500)));
  expect(currentPage()).toBe('CheckInStart');
  expect(state.checkIn.selectedHousehold).toBeUndefined();
});

test('an adult without a household gets one, several adults choose', async () => {
  // The empty _embedded means that this profile comes without a household. Her last name differs
  // from Evelyn's, so the request below shows where the name of the new household comes from.
  const ruth = { ...evelyn, id: 'ruth', last_name: 'Castellano', _embedded: {} };
  serveFamily({
    'GET /profiles': profiles(ruth),
    'POST /households': { status: 201, body: household },
  });
  await searchByPhone();
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  expect(sentTo('POST /households')).toEqual([
    {
      org_key: 'grace',
      name: 'Castellano',
      created_source: 'check_in',
      _embedded: { members: [{ id: 'ruth', household_role: 'parent' }] },
    },
  ]);

  const child = { id: 'child', household_role: 'child' };
  serveFamily({ 'GET /profiles': profiles(evelyn, child, ruth) });
  await act(async () => navigation.goBack());
  await screen.findByLabelText('(000) 000-0000'); // the last number has gone
  await enter('3035550142');
  await waitFor(() => expect(currentPage()).toBe('ChooseAProfile'));
  // Three profiles were found, but the child is left out, so two ids remain, in the order of the
  // answer.
  expect(state.checkIn.matchedAdultProfileIds).toEqual(['evelyn', 'ruth']);
});

test('an address is sent as typed, and stays after a failure', async () => {
  serveFamily({ 'GET /profiles': { status: 503 } });
  await openPages(['SearchProfile'], begin);
  await press(screen.getByText('Search by email'));
  const field = screen.getByLabelText('Email address');
  await type(field, '*@example.com*');
  await press(button('Search'));
  // An address with an asterisk sends no request at all, not even one that finds nobody.
  expect(searches()).toBe(0);

  await type(field, 'ann+kids@old.example');
  // The button replaces what follows the @, so old.example becomes gmail.com and the part before
  // it stays.
  await press(button('@gmail.com'));
  await press(button('Search'));
  await screen.findByText(/error occurred while searching.*503/i);
  // A bare + in a query is read as a space. Getting the + back here shows that it was encoded in
  // the address of the request.
  expect(lastSearch().get('filter[email]')).toBe('ann+kids@gmail.com');
  // A failed search must not look like one that found nobody, so the dialog has to go.
  await waitFor(() => expect(screen.queryByText(/No results/)).toBeNull());

  serveFamily({ 'GET /profiles': profiles() });
  await press(button('Search'));
  await screen.findByText('No results found for ann+kids@gmail.com');
  await press(button('New here? Sign up'));
  await waitFor(() => expect(currentPage()).toBe('AddProfile'));
  expect(state.checkIn.typedContact).toEqual({ email: 'ann+kids@gmail.com' });
});

test.each([
  '*@a.example',
  '!ann@a.example',
  '<a@a.example',
  'a,b@a.example',
  'a|b@a.example',
  'ann',
])('nobody is searched by %s', async email => {
  expect(canSearchFor(email)).toBe(false);
  serveFamily();
  await findByContact({ email, phone: '3035550142' }, { orgKey: 'grace', token: 'token' });
  // The phone number alone is searched. A second request would mean that the refused address was
  // sent too.
  expect(searches()).toBe(1);
  expect(lastSearch().get('filter[phone|phone]')).toBe('3035550142|13035550142');
});
