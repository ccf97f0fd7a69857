/*
 * Follows a donor from one host of the giving form to another: from an older app to the browser,
 * through a sign-in link, and out of a frame on another website. Each time the amount and the fund
 * have to arrive, and in the first two the donor has to be signed in as well.
 */
import assert from 'node:assert/strict';

import { makeToken } from '../standins/services/token.ts';
import { journey } from './journey.ts';
import { handOverTokens, waitForText } from './steps.ts';

journey(
  'a donor with an older app continues in the browser, signed in',
  { path: '/?device=ios' },
  async ({ page }) => {
    await waitForText(page, 'Create a gift');
    await handOverTokens(page, 'evelyn-hart');
    await page.evaluate(() => {
      // The shell now reports an older app version, which is what makes the form continue in the
      // browser.
      window.shell.answers.getHeaders = JSON.stringify({ 'tov-app-version': '6.12.9' });
    });
    await page.getByText('Create a gift').click();
    const view = page.frameLocator('iframe[title*="/give"]');
    await view.getByRole('textbox').first().fill('25');
    await view.getByRole('combobox').selectOption('New roof');
    // The new page is awaited along with the click, so its event can't be missed.
    const [browser] = await Promise.all([
      page.context().waitForEvent('page'),
      view.getByRole('button', { name: 'Continue to give $25.00' }).click(),
    ]);
    await waitForText(browser, 'evelyn@people.example');
    await waitForText(browser, '$25.00 • One-time');
    // The token must not stay in the address, where the history would keep it.
    assert.doesNotMatch(browser.url(), /token/);
  },
);

journey(
  'the link of an older app signs the donor in, and opens only pages of the web app',
  { path: '/grace/give' },
  async ({ page }) => {
    const { origin } = new URL(page.url());
    const token = makeToken(
      { sub: 'evelyn-hart', apps: { CHURCH: { roles: [] } }, orgs: {} },
      3600,
    );
    // The return address has a query of its own. Unencoded, its `&fund_id` would count as a
    // parameter of the redirect.
    const follow = (returnUrl: string) =>
      page.goto(
        `/u/-CHURCH/auth-redirect?access_token=${token}&returnUrl=${encodeURIComponent(returnUrl)}`,
      );
    await follow(`${origin}/grace/give?amount=25&fund_id=roof&move_to_confirm=true`);
    await waitForText(page, 'evelyn@people.example');
    // An address of another origin is not followed; the donor lands on the home page of the web
    // app.
    await follow('https://phish.example/');
    await page.waitForURL(`${origin}/`);
  },
);

journey('another website embeds the form', { path: '/grace/give' }, async ({ page, services }) => {
  const form = new URL('/grace/give?embed=true', page.url());
  const website = services.origin.replace('localhost', '127.0.0.1');
  await page.goto(`${website}/embedded/website?page=${encodeURIComponent(form.href)}`);
  const frame = page.frameLocator('[title="Give"]');
  await frame.getByRole('textbox').first().fill('25');
  await frame.getByRole('combobox').selectOption('New roof');
  const [browser] = await Promise.all([
    page.context().waitForEvent('page'),
    frame.getByRole('button', { name: 'Continue to give $25.00' }).click(),
  ]);
  await waitForText(browser, '$25.00 • One-time');
});
