/*
 * Tests searching for media, groups and campuses, in a browser and inside the app, with attention
 * to what survives a reload, a way back, a failed request or a sign-in. `field` and `press`
 * operate the page, `searches` turns the recorded requests into short texts such as "a* 15", and
 * `actions` gives what the page has asked of the app around it. Comparing the list of searches
 * before and after a step shows whether that step has caused a request. The last two journeys use
 * a low window, where fields and results compete for the height.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { actions, command, control, handOverTokens, waitForText } from './steps.ts';

const expectedErrors = /Failed to load resource/;

/**
 * A string fits any part of a name here, whatever its case, so 'Filters' also finds 'Filters (2)'.
 * Names that need a fixed beginning are given as regular expressions.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const field = (page: Page, name: string) => page.getByRole('textbox', { name });

/** The texts of all searches so far, and the page of each. */
async function searches(services: RunningServices) {
  const requests = await control(services, 'GET', 'requests');
  // A search by text has `q` and one by tag has `tag`, so whichever is there comes first. The
  // query q=a* with start=15 becomes "a* 15".
  return requests
    .filter(({ path, method }: any) => path === '/search/v1/hits' && method === 'GET')
    .map(({ query }: any) => `${query.q ?? query.tag} ${query.start}`);
}

journey(
  'a guest finds sermons in a browser, comes back to them, and reloads every address',
  { path: '/grace', viewport: { width: 1100, height: 800 }, expectedErrors },
  async ({ page, services }) => {
    // The ampersand is deliberate: unless it is encoded, it would split the address in which the
    // chosen speaker has to survive a reload.
    await control(services, 'PATCH', 'data', {
      tags: [{ id: 'ann-and-ben', type: 'speaker', title: 'Ann & Ben' }],
      'media-items': [{ id: 'tabitha', speaker: 'Ann & Ben' }],
    });
    await page.goto('/grace/search');
    // Ten characters with 50 ms between them take about half a second. The single search expected
    // below shows that the page waits for a pause in the typing.
    await field(page, 'Search media...').pressSequentially('table prep', { delay: 50 });
    await page.getByText('A Table Prepared').waitFor();
    assert.deepEqual(await searches(services), ['table prep* 0']);

    await field(page, 'Search media...').fill('a');
    await press(page, 'Page 2');
    await page.locator('[aria-current=page]', { hasText: '2' }).waitFor();
    // The last row of page 2 is a demanding case for the way back, as both the page and the list
    // have to be restored.
    const row = page.getByRole('button', { name: /2026/ }).last();
    // The text of a row has several lines, and the first one is the title.
    const title = (await row.innerText()).split('\n')[0];
    await row.click();
    await page.waitForURL(/\/grace\/media-items\/\w+$/);
    await page.getByText(title).last().waitFor();
    // Taken after the media item has opened, so that a difference later can only come from going
    // back.
    const before = await searches(services);
    await page.goBack();
    await page.getByText(title).first().waitFor();
    await page.locator('[aria-current=page]', { hasText: '2' }).waitFor();
    // Going back must show the earlier results without searching again.
    assert.deepEqual(await searches(services), before);
    await page.reload();
    // After the reload the field may not exist yet, so this is repeated until it is there and has
    // its text again.
    await page.waitForFunction(() => document.querySelector('input')?.value === 'a');
    await page.getByRole('button', { name: /2026/ }).first().waitFor();

    await field(page, 'Search media...').fill('ann');
    await press(page, /^Ann & Ben/);
    await page.getByText('Tabitha and Her Needle').last().waitFor();
    await page.reload();
    await page.getByText('Tabitha and Her Needle').last().waitFor();
    await page.goto('/grace/scriptures/Ps.23');
    await waitForText(page, /^Psalm 23:4 • December 20, 2026/);
  },
);

journey(
  'a search repeats its request for each page, and survives a service that is down',
  { path: '/?device=ios&root=Search&props={"appKey":"CHURCH"}', expectedErrors },
  async ({ page, services }) => {
    await control(services, 'POST', 'faults', { path: '/search/v1/hits', status: 503, times: 1 });
    await field(page, 'Search media...').fill('a');
    await press(page, 'Retry');
    await page.getByText('Hannah Okafor').first().waitFor();

    await control(services, 'POST', 'faults', { path: '/search/v1/hits', status: 503, times: 1 });
    // The wheel scrolls whatever is below the mouse, so the mouse has to be over the results
    // first.
    await page.mouse.move(200, 500);
    await page.mouse.wheel(0, 5000);
    await press(page, 'Retry');
    // The four searches are the first page, failed and repeated, and then the second page, failed
    // and repeated.
    while ((await searches(services)).length < 4) await page.waitForTimeout(100);
    await page.mouse.wheel(0, 5000);
    // Another scroll must not lead to another request. Half a second gives an unwanted one time to
    // appear in the list.
    await page.waitForTimeout(500);
    assert.deepEqual(await searches(services), ['a* 0', 'a* 0', 'a* 15', 'a* 15']);

    await field(page, 'Search media...').fill('nothing at all');
    await waitForText(page, 'No results found');
    await press(page, 'Clear');
    await press(page, 'Scripture');
    await press(page, /^Psalms/);
    await press(page, /^The Lord Is My Shepherd/);
    // The app is told to open the chosen item, so the result is found in the latest action and not
    // on the page.
    const { moduleCommand } = (await actions(page)).at(-1);
    assert.match(moduleCommand.route, /^\/media\/d\/\w+$/);
  },
);

const groupsOfCampus = { appKey: 'CHURCH', rootAppKey: 'NETWORK', domains: ['groups'] };

journey(
  'a guest of a campus finds a group, signs in halfway, and is still there until the sign-out',
  { path: `/?device=ios&root=Search&props=${JSON.stringify(groupsOfCampus)}` },
  async ({ page }) => {
    await field(page, 'Search groups...').fill('soup');
    await press(page, /^Tuesday Soup/);
    await press(page, 'Request to join');
    // The button in the dialog has the same name as the one that opened it, so the search is
    // limited to the dialog.
    await page.getByRole('dialog').getByRole('button', { name: 'Request to join' }).click();
    await page.getByLabel('Mobile phone number').fill('3035550163');
    // `exact` leaves out longer names, such as 'Continue with email'.
    await page.getByRole('button', { name: 'Continue', exact: true }).click();
    await field(page, 'Verify code').fill('123456');
    await waitForText(page, 'Pending approval');
    await press(page, 'Back');
    await page.getByRole('button', { name: /^Tuesday Soup/ }).waitFor();
    // `inputValue` reads the field once, and therefore comes after the wait for the group.
    assert.equal(await field(page, 'Search groups...').inputValue(), 'soup');
    await command(page, { name: 'logout' });
    // The selector looks at the `value` attribute, so this waits until the page has emptied the
    // field there.
    await page.locator('input[value=""]').waitFor();
  },
);

const network =
  '/?device=ios&app=NETWORK&root=Search&props={"presentationStyle":"modal","domains":["library"]}';

journey(
  'a family on holiday finds the nearest campus, and the app opens it',
  { path: network, expectedErrors },
  async ({ page }) => {
    const context = page.context();
    await context.grantPermissions(['geolocation']);
    // The position is set before 'Continue' is pressed, since the page may ask for it right away.
    await context.setGeolocation({ latitude: 40.1672, longitude: -105.1019 });
    await page.getByRole('button', { name: 'Continue' }).dblclick();
    await waitForText(page, 'Open North Campus ?');
    await press(page, 'Find a different campus');
    await page.getByText('13.8 mi away').waitFor();

    const place = field(page, 'City, state or zip code');
    await place.fill('dura');
    await press(page, /^Durango, CO/);
    // The distance is now measured from the chosen town, not from the position of the device,
    // hence 0.0.
    await press(page, /^Durango 0.0 mi away/);
    const { handler, appkey } = (await actions(page)).at(-1);
    assert.deepEqual([handler, appkey], ['app', 'DURAN1']);
  },
);

journey(
  'the link of a search keeps its text on the first visit of a network’s page',
  { path: '/gracenetwork/search?q=north' },
  async ({ page }) => {
    await page.getByText('North Campus').first().waitFor();
    // Checked after a campus has appeared, when a first visit has had its chance to rewrite the
    // address.
    assert.equal(new URL(page.url()).searchParams.get('q'), 'north');
  },
);

journey(
  'a newcomer finds a group for a weekday evening, and only members see where it meets',
  { path: '/CHURCH/groups', viewport: { width: 1100, height: 800 }, expectedErrors },
  async ({ page, services }) => {
    await press(page, 'Filters');
    await press(page, 'Group types');
    for (const name of ['Small Group', 'Community'])
      await page.getByRole('checkbox', { name }).press('Enter');
    await press(page, 'Day of week');
    await page.getByRole('checkbox', { name: 'Tuesday' }).click();
    await press(page, 'Apply');
    // Three boxes are ticked, but the number counts kinds of filters: two group types are one, and
    // the day is the other.
    await press(page, 'Filters (2)');
    await page.keyboard.press('Escape');
    const soup = page.getByRole('button', { name: /^Tuesday Soup/ });
    // `exact` matters: the text for members also contains the town, and must not be accepted for a
    // guest.
    await soup.getByText('Boulder, CO', { exact: true }).waitFor();
    const paths = (await control(services, 'GET', 'requests')).map(({ path }: any) => path);
    // The list has to manage with what the search returns, without a request for any single group.
    assert.ok(!paths.some((path: string) => path.startsWith('/groups/v1/groups/')));

    await page.reload();
    await waitForText(page, 'Filters (1)');
    await handOverTokens(page, 'evelyn-hart');
    // The same row gains the meeting place after the sign-in, without another reload by the test.
    await soup.getByText('Ruth’s kitchen • Boulder, CO').waitFor();
    await soup.click();
    await page.waitForURL('**/CHURCH/groups/tuesday-soup');
  },
);

journey(
  'on a phone that is held sideways, people see groups, and the field while they search',
  { path: '/?device=android&root=Groups&props={}', viewport: { width: 640, height: 360 } },
  async ({ page }) => {
    const group = page.getByText('Young Families', { exact: true });
    await group.waitFor();
    // The window is 360 high, so at least 20 pixels of the group are visible below the field. The
    // wait before makes sure that there is a box to measure.
    assert.ok((await group.boundingBox())!.y < 340);
    await field(page, 'Search groups...').click();
    // `keyboard.type` writes to whatever has the focus, whereas `fill` would focus the field
    // itself and hide a lost focus.
    await page.keyboard.type('nonsense');
    await page.getByText('No results').first().waitFor();
    await page.keyboard.press('ControlOrMeta+A'); // the field has kept the focus
    await page.keyboard.type('families');
    await group.waitFor();
  },
);

journey(
  'on a phone that is held sideways, people reach the last rows below the fields',
  {
    path: '/?device=ios&root=Search&props={"appKey":"CHURCH"}',
    viewport: { width: 640, height: 360 },
  },
  async ({ page }) => {
    // Scrolls far beyond the end and then waits until the lower edge of the row is inside the
    // window. If the fields took height that the list doesn't allow for, its last row would stay
    // below the edge and this would time out.
    const reach = async (name: RegExp) => {
      const row = page.getByRole('button', { name });
      await row.waitFor();
      await page.mouse.move(320, 300);
      await page.mouse.wheel(0, 1000);
      await page.waitForFunction(
        row => row!.getBoundingClientRect().bottom <= innerHeight,
        await row.elementHandle(),
      );
    };
    await reach(/^Scripture/);
    // `replace` changes only the first brace, which is the one that closes the props. The command
    // goes in before it, and the inserted text brings its own closing brace.
    await page.goto(network.replace('}', ',"moduleCommand":{"name":"navigate_search"}}'));
    await field(page, 'City, state or zip code').fill('a');
    await reach(/^Newport/);
  },
);
