/*
 * Raises one error before the SDK for crash reports has loaded and one after, then reads the
 * reports from the requests that the services received. It also checks that the SDK isn't part of
 * the first load and that a token in the address stays out of the report.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control } from './steps.ts';

/** The browser reports an uncaught error to the page. A real one would fail the journey. */
const failWith = (page: Page, message: string) =>
  page.evaluate(message => {
    window.dispatchEvent(new ErrorEvent('error', { message, error: new Error(message) }));
  }, message);

journey(
  'errors are reported before and after the SDK has loaded',
  { path: 'about:blank' },
  async setup => {
    const { page, services } = setup;
    const getReports = async () => {
      const requests: any[] = await control(services, 'GET', 'requests');
      return requests.filter(({ path }) => path.endsWith('/envelope/')).map(({ body }) => body);
    };
    // Asks again every 100 ms and has no limit of its own, so a missing report ends with the time
    // limit of the test.
    const waitForReport = async (message: string) => {
      for (;;) {
        const report = (await getReports()).find(text => text.includes(message));
        if (report) return report;
        await page.waitForTimeout(100);
      }
    };
    const requests: string[] = [];
    // Has to listen before goto, or requests of the first load would go unnoticed.
    page.on('request', request => requests.push(request.url()));
    const hasLoadedSdk = () => requests.some(url => url.includes('browserSdk'));

    await page.addInitScript('window.keldEnvironment = { SENTRY_ENABLED: "true" }');
    await page.goto('/?device=web&root=Specimens&access_token=secret');
    await page.getByText('avatars').waitFor();
    assert.ok(!hasLoadedSdk(), 'the SDK loads after the page');

    await failWith(page, 'Early error');
    const report = await waitForReport('Early error');
    assert.ok(hasLoadedSdk());
    // The closing quote right after the slash means that the query, with its token, was cut off.
    assert.match(report, /"url":"http:\/\/localhost:\d+\/"/);
    assert.match(report, /"release":"mobile@/);
    assert.doesNotMatch(report, /secret/);

    await failWith(page, 'Later error');
    await waitForReport('Later error');
    // The early error must not be sent a second time once the SDK takes over.
    assert.equal((await getReports()).length, 2, 'each error is reported once');
  },
);
