/*
 * Runs the two pages for choosing a person against a fake service. Each test serves responses,
 * opens a stack of pages with a prepared check-in state, presses texts as people would, and then
 * looks at the requests sent, the current page or the texts shown. Serving again in the middle of
 * a test changes what the next request gets, which is how failures and later successes are played
 * through.
 */
import { press, screen, waitFor } from '#test';

import { evelyn, event, household, profiles, sentTo, serveFamily } from '#test/fakeFamily';
import { currentPage, openPages, state } from '#test/kioskPages';

/**
 * The same text may be on screen more than once, for example on pages below, so the last match is
 * pressed.
 */
const pressText = async (text: string) => press((await screen.findAllByText(text)).at(-1)!);

/**
 * Ruth has no household yet, while Marcus below belongs to another one.
 */
const ruth = { id: 'ruth', first_name: 'Ruth', last_name: 'Castellano', _embedded: {} };
const marcus = {
  id: 'marcus',
  first_name: 'Marcus',
  last_name: 'Bell',
  _embedded: { household: { id: 'bell' } },
};

test('people choose themselves, and one household is created for them', async () => {
  // The first load fails, so that the test also covers the way through the retry button.
  serveFamily({ 'GET /profiles': { status: 500 } });
  await openPages(['CheckInStart', 'ChooseAProfile'], {
    begin(checkIn) {
      checkIn.setEvent(event);
      checkIn.setMatchedAdultProfileIds(['evelyn', 'ruth']);
    },
  });
  // Holds the response back until the test calls this, which leaves time for a second tap while
  // the request is running.
  let create = () => {};
  const creation = new Promise<object>(
    resolve => (create = () => resolve({ status: 201, body: household })),
  );
  serveFamily({ 'GET /profiles': profiles(evelyn, ruth), 'POST /households': creation });
  await pressText('Retry');
  // Nobody is selected yet, so this press must do nothing. The count of one request at the end
  // would reveal it otherwise.
  await pressText('Continue');
  await pressText('Ruth Castellano');
  const button = screen.getByLabelText('Continue');
  const change = press(button); // on phones it waits for the handler, which waits for the service
  await waitFor(() => expect(sentTo('POST /households')).toHaveLength(1));
  // The first request must have been sent before this tap, or the test wouldn't show that a
  // running one blocks it.
  await press(button); // a double tap
  create();
  await change;
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  expect(sentTo('POST /households')).toHaveLength(1);
  expect(state.checkIn.adultCheckingIn?.id).toBe('ruth');
});

test.each([
  [false, '*** 75', 'r***@people.example'],
  [true, '+1 (720) 555-0175', 'ruth@people.example'],
])('contact data of others: in a roll call (%s) people read %s', async (isRollCall, ...texts) => {
  // Outside a roll call the number shrinks to its last two digits and the address to its first
  // letter and domain.
  const contact = { phone: '17205550175', email: 'ruth@people.example' };
  serveFamily({ 'GET /profiles': profiles(evelyn, { ...ruth, ...contact }) });
  await openPages(['ChooseAProfile'], {
    begin(checkIn) {
      checkIn.setIsRollCall(isRollCall);
      checkIn.setMatchedAdultProfileIds(['evelyn', 'ruth']);
    },
  });
  for (const text of texts) await screen.findByText(text);
});

test('a household whose creation got no response is not created twice', async () => {
  serveFamily({ 'GET /profiles': profiles(evelyn, ruth), 'POST /households': { status: 504 } });
  await openPages(['CheckInStart', 'ChooseAProfile'], {
    begin(checkIn) {
      checkIn.setEvent(event);
      checkIn.setMatchedAdultProfileIds(['evelyn', 'ruth']);
    },
  });
  await pressText('Ruth Castellano');
  await pressText('Continue');
  await screen.findByText(/Unable to save.*504/);
  // The service now shows a household for Ruth, as if the request had worked and just its response
  // was lost. The second attempt must find it and not post again.
  serveFamily({ 'GET /profiles/ruth': { body: { ...ruth, _embedded: { household } } } });
  await pressText('Continue');
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  expect(sentTo('POST /households')).toHaveLength(1);
});

test('a trusted person never becomes a parent, also after a failure', async () => {
  serveFamily({
    'GET /profiles': profiles(marcus, ruth),
    'POST /household-relationships': { status: 500 },
  });
  await openPages(['CheckInStart', 'HouseholdCheckIn', 'ChooseADuplicateAdult'], {
    begin(checkIn) {
      checkIn.setEvent(event);
      checkIn.setSelectedHousehold(household);
      checkIn.setDuplicateAdultProfileIds(['marcus', 'ruth']);
      checkIn.setHandlingTrustedPerson(true);
    },
  });
  await pressText('Ruth Castellano');
  await pressText('Continue');
  await screen.findByText('Add trusted person');
  await pressText('Yes, add');
  await screen.findByText(/Unable to save.*500/);

  // The lookup finds no relationship from the failed attempt, so a second request is right here,
  // unlike for the household above.
  serveFamily({
    'GET /household-relationships': { body: {} },
    'POST /household-relationships': { status: 201, body: {} },
  });
  await pressText('Yes, add');
  await waitFor(() => expect(currentPage()).toBe('HouseholdCheckIn'));
  expect(sentTo('POST /household-relationships')).toHaveLength(2);
  // Neither attempt may change Ruth's own profile, and the mark for a trusted person must last
  // through the failure and be cleared after success.
  expect(sentTo('PATCH /profiles/ruth')).toEqual([]);
  expect(state.checkIn.handlingTrustedPerson).toBe(false);
});
