/*
 * Tests how people of a household are edited, added and removed on the kiosk, above all when the
 * service fails halfway. Most tests set the answers with `serveFamily`, open the household or go
 * straight to a form with `add`, then fill it in and save. A second `serveFamily` changes the
 * answers for the next attempt, while `sentTo` goes on counting the requests from before. That is
 * how a test can show that a repeated "Save" hasn't created somebody twice.
 */
import { Platform } from 'react-native';

import { press, screen, type, waitFor } from '#test';

import {
  evelyn,
  event,
  household,
  mia,
  profiles,
  sentTo,
  serveFamily,
  theo,
} from '#test/fakeFamily';
import { openPages } from '#test/kioskPages';

/** Opens the household of Evelyn, her son Theo and their guest Mia. */
async function openHousehold() {
  await openPages(['CheckInStart', 'HouseholdCheckIn'], {
    begin(checkIn) {
      checkIn.setEvent(event);
      checkIn.setSelectedHousehold(household);
    },
  });
  // Waits until the household has loaded, because `openDetails` looks for its button at once and
  // would fail on an empty page.
  await screen.findByText('Theo Hart');
}

const pressText = async (...texts: string[]) => {
  // The texts are pressed one after another, each as soon as it appears, so a list can lead
  // through several dialogs. Of several matches the last is pressed.
  for (const text of texts) await press((await screen.findAllByText(text)).at(-1)!);
};

const openDetails = async (name: string) => press(screen.getByLabelText(`Edit, ${name}`));

async function add(...choices: string[]) {
  await openHousehold();
  await pressText('Add a person');
  // Each choice is a step of its own, confirmed with "Continue". After the last one the form is
  // open.
  for (const choice of choices) await pressText(choice, 'Continue');
}

const fill = async (texts: Record<string, string>) => {
  // Finds fields by their placeholder and doesn't wait, so the form must be there already.
  for (const [name, text] of Object.entries(texts))
    await type(screen.getByPlaceholderText(name), text);
};

test('only the edited note is sent', async () => {
  serveFamily();
  await openHousehold();
  await openDetails('Theo Hart');
  await type(screen.getByLabelText('Care notes (optional)'), 'Naps at ten');
  await pressText('Save');
  await waitFor(() => expect(sentTo('PATCH /profiles/theo')).toHaveLength(1));
  // `toEqual` allows no further fields: birthday and grade must not go along with a note.
  expect(sentTo('PATCH /profiles/theo')).toEqual([
    { org_key: 'grace', first_name: 'Theo', last_name: 'Hart', care_notes: 'Naps at ten' },
  ]);
});

test('a birthday that nobody has edited goes back as it came, an edited one is checked', async () => {
  serveFamily();
  await openHousehold();
  await openDetails('Theo Hart');
  await pressText('Theo Hart');
  const birthday = await screen.findByLabelText('Birthdate');
  // A year of two digits isn't enough. The form reports it and sends nothing.
  await type(birthday, '05/03/20');
  await pressText('Save');
  await screen.findByText('Birthday needs to be proper format');
  expect(sentTo('PATCH /profiles/theo')).toEqual([]);

  await pressText('Cancel');
  await openDetails('Theo Hart');
  await pressText('Theo Hart');
  await fill({ First: 'Theodore' });
  await pressText('Save');
  await waitFor(() => expect(sentTo('PATCH /profiles/theo')).toHaveLength(1));
  // Only the first name was edited, so the birthday has to be exactly the loaded value and not one
  // that was formatted for the field and read back.
  const [{ first_name, date_of_birth, academic_grade }] = sentTo('PATCH /profiles/theo');
  expect({ first_name, date_of_birth, academic_grade }).toEqual({
    first_name: 'Theodore',
    date_of_birth: theo.date_of_birth,
    academic_grade: { name: '2nd' },
  });
});

// phones show the mark only as a colour
if (Platform.OS === 'web')
  test('a missing birthday is marked at once, but not in the form for a new child', async () => {
    const members = [evelyn, { ...theo, date_of_birth: null }];
    serveFamily({
      'GET /households/hart': { body: { ...household, _embedded: { members } } },
    });
    // The attribute holds a text, hence the comparison with 'true' and 'false'. The cast is needed
    // because the query is typed for native elements, while on the web it yields a DOM element.
    const isMarked = async () => {
      const field = (await screen.findByLabelText('Birthdate')) as unknown as HTMLElement;
      return field.getAttribute('aria-invalid');
    };
    await add('Child', 'Add to household');
    expect(await isMarked()).toBe('false');
    await pressText('Cancel');
    await openDetails('Theo Hart');
    await pressText('Theo Hart');
    expect(await isMarked()).toBe('true');
    // A proper date takes the mark away while typing, before anything is saved.
    await fill({ 'MM/DD/YYYY': '05/03/2020' });
    expect(await isMarked()).toBe('false');
  });

test('a guest is added only with the link to the household', async () => {
  serveFamily({
    'POST /profiles': { status: 201, body: { id: 'leo' } },
    'POST /household-relationships': { status: 500 },
  });
  await add('Child', 'Add as a guest');
  await fill({ First: 'Leo', Last: 'Reyes' });
  await pressText('Male', 'Save');
  await screen.findByText(/Unable to save.*500/);

  // The profile exists since the first attempt and only the link is missing. The second "Save"
  // therefore has to update "leo", with the allergies entered in between, and try the link again.
  serveFamily({
    'GET /household-relationships': { body: {} },
    'POST /household-relationships': { status: 201, body: { id: 'link' } },
    'PATCH /profiles/leo': { body: { id: 'leo' } },
  });
  await type(screen.getByLabelText('Allergies (optional)'), 'Nuts');
  await pressText('Save');
  await screen.findByText('Leo Reyes added');
  expect(sentTo('POST /profiles')).toHaveLength(1);
  expect(sentTo('PATCH /profiles/leo')).toMatchObject([{ allergy_notes: 'Nuts' }]);
  // Two equal requests: the one that failed and the one that succeeded.
  expect(sentTo('POST /household-relationships')).toEqual(
    Array(2).fill({
      type: 'guest',
      _embedded: { profile: { id: 'leo' }, household: { id: 'hart' } },
    }),
  );
});

test('a child whose profile got no response is not created twice, also under a corrected name', async () => {
  const leo = { id: 'leo', first_name: 'Leo', last_name: 'Hart', household_role: 'child' };
  serveFamily({ 'POST /profiles': { status: 504 } });
  await add('Child', 'Add to household');
  await fill({ First: 'Leo', 'MM/DD/YYYY': '05/03/2020' });
  await pressText('Male', 'Save');
  await screen.findByText(/Unable to save.*504/);

  // The child was saved although the response was lost, and the household now contains him as
  // "Leo".
  serveFamily({
    'GET /households/hart': { body: { ...household, _embedded: { members: [evelyn, leo] } } },
    'PATCH /profiles/leo': { body: leo },
  });
  // The form no longer has the name that was sent. Looking only for "Leon" would miss the child
  // and create a second one.
  await fill({ First: 'Leon' });
  await pressText('Save');
  await screen.findByText('Leon Hart added');
  expect(sentTo('POST /profiles')).toHaveLength(1);
  expect(sentTo('PATCH /profiles/leo')).toMatchObject([{ first_name: 'Leon' }]);
});

test('a guest whom a failing service has saved is not created twice', async () => {
  const leo = { id: 'leo', first_name: 'Leo', last_name: 'Reyes', gender: 'male' };
  const created_at = new Date().toISOString();
  // Neither saving nor searching works, so it remains open whether the guest exists.
  serveFamily({ 'POST /profiles': { status: 500 }, 'GET /profiles': { status: 503 } });
  await add('Child', 'Add as a guest');
  await fill({ First: 'Leo', Last: 'Reyes' });
  await pressText('Male', 'Save');
  await screen.findByText(/Unable to save.*500/);
  // This attempt searches first. As the search fails too, it must stop there and not send another
  // POST.
  await pressText('Save');
  await screen.findByText(/Unable to save.*503/); // the search has found out nothing

  // Three profiles have the right name. "other" has allergies that were never entered and "older"
  // dates from 2020, so only the last can come from the first attempt.
  serveFamily({
    'GET /profiles': profiles(
      { ...leo, id: 'other', allergy_notes: 'Nuts', created_at },
      { ...leo, id: 'older', created_at: '2020-01-01T00:00:00Z' },
      { ...leo, created_at },
    ),
    'POST /household-relationships': { status: 201, body: { id: 'link' } },
  });
  await pressText('Save');
  await screen.findByText('Leo Reyes added');
  expect(sentTo('POST /profiles')).toHaveLength(1);
  expect(sentTo('POST /household-relationships')[0]._embedded.profile).toEqual({ id: 'leo' });
});

test('a guest whom another tablet has removed is gone', async () => {
  const links = (...found: object[]) => ({
    body: { _embedded: { 'household-relationships': found } },
  });
  serveFamily({ 'GET /household-relationships': { status: 500 } });
  await openHousehold();
  await openDetails('Mia Bell');
  await pressText('Remove', 'Yes, remove');
  await screen.findByText(/Unable to save.*500/);

  // There is no link left to delete, and the household comes without Mia. Removing her again has
  // to count as done and not as an error.
  serveFamily({
    'GET /household-relationships': links(),
    'GET /households/hart': { body: { ...household, _embedded: { members: [evelyn, theo] } } },
  });
  await pressText('Yes, remove');
  await waitFor(() => expect(screen.queryByText(mia.first_name, { exact: false })).toBeNull());
});

/**
 * The stored number begins with the country code 1, while `contact` is typed without it. Both must
 * be taken for the same number.
 */
const ruth = {
  id: 'ruth',
  first_name: 'Ruth',
  last_name: 'Castellano',
  phone: '17205550175',
  _embedded: {},
};

/**
 * The keys are the placeholders of the two fields, as `fill` expects them.
 */
const contact = { '(000) 000 0000': '7205550175', 'name@example.com': 'ruth@people.example' };

test('somebody with the number of another adult of the household is not added', async () => {
  serveFamily({ 'POST /profiles': { status: 409 }, 'GET /profiles': profiles(evelyn) });
  await add('Adult');
  await fill({ First: 'Sam', ...contact });
  await pressText('Save');
  // The number belongs to Evelyn, but the form says Sam. That is a conflict, and the error stays.
  await screen.findByText(/Unable to save.*409/);
  // Now the name fits as well, regardless of case. She is in the household already, so the form
  // just closes.
  await fill({ First: 'EVELYN' });
  await pressText('Save');
  await waitFor(() => expect(screen.queryByText('New adult')).toBeNull());
});

test('an adult who is known already is added as a parent', async () => {
  serveFamily({
    'POST /profiles': { status: 409 },
    'GET /profiles': profiles(ruth),
    'PATCH /profiles/ruth': { status: 503 },
  });
  await add('Adult');
  await fill({ First: 'Ruth', ...contact });
  // Ruth is known but not in this household, so the form asks before it adds her.
  await pressText('Save', 'Yes, add');
  await screen.findByText(/Unable to save.*503/);
  serveFamily({ 'PATCH /profiles/ruth': { body: ruth } });
  await pressText('Yes, add');
  await screen.findByText('Ruth Castellano added');
  // The last request counts, since the failed attempt has sent a PATCH as well.
  expect(sentTo('PATCH /profiles/ruth').at(-1)).toMatchObject({
    household_role: 'parent',
    _embedded: { household: { id: 'hart' } },
  });
});
