/*
 * Follows members through the whole app: one journey searches in two campuses and changes between
 * them, the other closes a callout about check-in. The first is a single chain in which steps rely
 * on earlier ones: favorites are set before the sign-in, faults are added and removed around the
 * presses they affect, and the member has to be signed in again before the favorites are used.
 * Locators such as `title` and `campus` are searched anew at each use, so they stay valid while
 * their elements come and go.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';
import { control, signIn, waitForText } from './steps.ts';

/** Some are caused on purpose. The service also refuses the refresh token of `signIn`. */
const expectedErrors = /Failed to load resource/;

const south = {
  id: 'south',
  user: 'evelyn-hart',
  resource_id: 'SOUTH1',
  last_accessed_at: 'now-1d',
};

const speaker = { type: 'speaker', title: 'Hannah Okafor', value: 'Hannah Okafor' };

journey(
  'a member of two campuses finds a speaker in both, keeps one as a favorite and goes on to the other',
  { path: '/?device=ios&app=NETWORK', expectedErrors },
  async ({ page, services }) => {
    // Comes before the sign-in, so South is a favorite when her list is first loaded.
    await control(services, 'PATCH', 'data', { favorites: [south] });
    const dispatch = (action: object) =>
      page.evaluate(action => window.shell.bridge.dispatchAction(action), action);
    await dispatch({ handler: 'app', appkey: 'NORTH1' });
    const title = page.getByRole('button', { name: 'North, Campuses' });
    await title.waitFor();
    await signIn(page, 'evelyn-hart', 'NORTH1');
    // The search below must name both campuses. It could start with North alone if it didn't wait
    // until South has reached the storage.
    await page.waitForFunction(() =>
      Object.values(localStorage).some(text => text.includes('South Campus')),
    );

    const command = { name: 'navigate_result', data: speaker };
    await dispatch({ handler: 'search', presentationStyle: 'modal', moduleCommand: command });
    await waitForText(page, 'No items found for this speaker yet');
    const requests = await control(services, 'GET', 'requests');
    const search = requests.find(({ path }: { path: string }) => path === '/search/v1/hits');
    // Compares the exact string, so the order counts too: the favorite first, then the campus that
    // is open.
    assert.equal(search.query.fq, '{"app_keys":"SOUTH1,NORTH1"}');
    await page.getByRole('button', { name: 'Back' }).click();

    // after a sign-out, the search goes on in the campus that is open
    await page.getByRole('button', { name: 'Search' }).click();
    const campus = page.getByRole('combobox');
    await campus.selectOption({ label: 'South Campus' });
    assert.equal(await campus.locator(':checked').innerText(), 'South Campus');
    await page.evaluate(() => window.shell.emit('AuthorizationChanged', { source: 'app' }));
    // With one campus left there is nothing to choose, so the selection disappears.
    await campus.waitFor({ state: 'detached' });
    await page.getByRole('textbox', { name: 'Search media...' }).fill('sower');
    await page.getByRole('button', { name: /^The Generous Sower/ }).waitFor();
    await signIn(page, 'evelyn-hart', 'NORTH1');
    await campus.waitFor();
    await page.getByRole('button', { name: 'Back' }).click();

    // Has no `times`, so loading the list fails until the faults are deleted. South is still shown
    // meanwhile, next to "Retry".
    const list = { method: 'GET', path: '/feeds/api/v1/favorites', status: 503 };
    await control(services, 'POST', 'faults', list);
    await title.click();
    const retry = page.getByText('Retry');
    await retry.waitFor();
    await page.getByText('South Campus').waitFor();
    const add = page.getByRole('button', { name: /^Add to favorites/ });
    assert.equal(await add.count(), 0); // North may be a favorite already
    // Has to come before the press on "Retry", which would fail again otherwise.
    await control(services, 'DELETE', 'faults');
    await retry.click();
    await page.getByText('Add to favorites to easily switch between campuses.').waitFor();
    await page.mouse.click(195, 20); // a press anywhere closes the hint

    // Fails once: the first press on the button shows the error, and the second one succeeds. The
    // button must therefore survive the failure.
    const fault = { method: 'POST', path: '/feeds/api/v1/favorites', status: 503, times: 1 };
    await control(services, 'POST', 'faults', fault);
    await add.click();
    await waitForText(page, 'An error occurred');
    await add.click();
    await waitForText(page, 'North Campus added to favorites');
    await page.getByRole('button', { name: 'Not now' }).click(); // notifications of this app
    await add.waitFor({ state: 'detached' });

    // a service that never answers doesn't keep people from the other campus
    const silence = { method: 'PATCH', path: '/feeds/api/v1/favorites/*', delayMs: 60_000 };
    await control(services, 'POST', 'faults', silence);
    await page.getByText('South Campus').click();
    await page.getByRole('button', { name: 'South, Campuses' }).waitFor();
  },
);

journey(
  'members hear that check-in is open, once for each event',
  { path: '/?device=android', expectedErrors },
  async ({ page }) => {
    // The callout appears once for each event and leaves this key behind. It is removed first,
    // since a value from before would keep the callout away.
    const seen = 'precheck-calloutsunday-morning';
    await page.evaluate(key => localStorage.removeItem(key), seen);
    await signIn(page, 'evelyn-hart');
    const callout = page.getByText('Check-in is open');
    await callout.click();
    await callout.waitFor({ state: 'detached' });
    await page.waitForFunction(key => localStorage.getItem(key), seen);
  },
);
