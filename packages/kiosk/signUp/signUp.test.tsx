/*
 * Signs people up through the real form and checks where they land. The fake service answers the
 * creation of the profile, the search that follows a 409 and the creation of a household, and each
 * test changes some of these answers. A test that expects no household also looks at the requests,
 * since one could be created without any page showing it.
 */
import { act, press, screen, type, waitFor } from '#test';

import { evelyn, event, household, profiles, sentTo, serveFamily } from '#test/fakeFamily';
import { currentPage, navigation, openPages, state } from '#test/kioskPages';

import { wait } from '~/kit/utilities/wait';

/**
 * The new profile has no household yet, so signing up has to create one with a second request.
 */
const saved = { status: 201, body: { ...evelyn, _embedded: {} } };
const created = { status: 201, body: household };

/** Fills in the form. The keyboard's "done" key does what the button does. */
async function signUp(change: Partial<typeof texts> = {}) {
  await openPages(['CheckInStart', 'AddProfile'], { begin: checkIn => checkIn.setEvent(event) });
  // A change replaces the text of one field by its placeholder, and the others keep their valid
  // text. So a refused form is refused for that field alone.
  for (const [name, text] of Object.entries({ ...texts, ...change }))
    await type(screen.getByPlaceholderText(name), text);
  await press(screen.getByText('Continue'));
}

const texts = {
  First: 'Evelyn',
  Last: 'Hart',
  '(000) 000 0000': '1 303 555 0142',
  'name@example.com': 'evelyn+kids@people.example',
};

test('a new family signs up, also with the 1 before the number', async () => {
  serveFamily({ 'POST /profiles': saved, 'POST /households': created });
  await signUp();
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  // The same names and address are expected twice, in the profile and in its end-user account. The
  // phone number is in the profile only, and without the 1 that was typed.
  const names = { first_name: 'Evelyn', last_name: 'Hart', email: 'evelyn+kids@people.example' };
  expect(sentTo('POST /profiles')).toEqual([
    {
      org_key: 'grace',
      ...names,
      phone: '3035550142',
      created_source: 'check_in',
      _embedded: { 'end-user': names },
    },
  ]);
  expect(state.checkIn.selectedHousehold).toEqual(household);
});

test.each([
  ['First', ' ', 'First name required'],
  ['(000) 000 0000', '303 555', 'Please enter a valid phone number'],
  ['name@example.com', 'evelyn@people', 'Please enter a valid email address'],
])('%s with "%s" is not sent', async (name, text, message) => {
  serveFamily();
  await signUp({ [name]: text });
  await screen.findByText(message);
  // The message alone would not prove this: the form has to stop before the request, not explain
  // an answer.
  expect(sentTo('POST /profiles')).toEqual([]);
});

test('whoever is known goes on with their household, and a child is no adult', async () => {
  serveFamily({ 'POST /profiles': { status: 409 }, 'GET /profiles': profiles(evelyn) });
  // The name is typed in lower case and the saved one is Evelyn. They must count as the same, or
  // she would have to choose herself from a list.
  await signUp({ First: 'evelyn' });
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  expect(sentTo('POST /households')).toEqual([]);
});

test('a wrong digit opens no household of a stranger', async () => {
  // Ruth has no household, so going on with her would create one. The first name typed is Evelyn,
  // which is why the choice opens instead.
  const ruth = { id: 'ruth', first_name: 'Ruth', last_name: 'Castellano', phone: '13035550142' };
  serveFamily({
    'POST /profiles': { status: 409 },
    // only the second search knows the country code
    'GET /profiles': ({ url }) => profiles(...(url.includes('email') ? [] : [ruth])),
  });
  await signUp();
  await waitFor(() => expect(currentPage()).toBe('ChooseAProfile'));
  await screen.findByText(/If it isn’t yours/);
  expect(sentTo('POST /households')).toEqual([]);
  await act(async () => navigation.goBack());
  // Going back finds the form still filled in, so the wrong digit can be corrected. The number
  // typed as 1 303 555 0142 is shown without its 1.
  screen.getByDisplayValue('(303) 555-0142');
});

// The message tells which step failed. A child is no adult to go on with, so the first 409 is what
// gets explained, while a failed search replaces that 409 with its own 502.
test.each([
  [
    'only a child is known',
    { status: 409 },
    profiles({ id: '1', household_role: 'child' }),
    /save.*409/,
  ],
  ['the search fails', { status: 409 }, { status: 502 }, /searching.*502/],
  ['the service refuses', { status: 422 }, profiles(), /save.*422/],
])('the form stays and says why: %s', async (_, answer, found, message) => {
  serveFamily({ 'POST /profiles': answer, 'GET /profiles': found });
  await signUp();
  await screen.findByText(message);
  expect(currentPage()).toBe('AddProfile');
});

test('a household that is created after the family has left opens nothing', async () => {
  let answer = () => {};
  serveFamily({
    'POST /profiles': saved,
    'POST /households': () => new Promise(resolve => (answer = () => resolve(created))),
  });
  await signUp();
  // Before this request is made, answer still does nothing. Calling it too early would leave the
  // household open forever and the test would pass without proving anything.
  await waitFor(() => expect(sentTo('POST /households')).toHaveLength(1));
  // the form stays below this page
  await act(async () => navigation.navigate('PinScreen'));
  await act(async () => {
    answer();
    await wait(100); // for what a late answer would open
  });
  expect(currentPage()).toBe('PinScreen');
  expect(state.checkIn.selectedHousehold).toBeUndefined();
});
