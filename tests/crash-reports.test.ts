import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './bench.ts';
import { control } from './steps.ts';

const expectedErrors = /Something broke/;

const breakSomething = (page: Page, when: string) =>
  page.evaluate(when => {
    setTimeout(() => {
      throw new Error(`Something broke ${when}`);
    });
  }, when);

journey(
  'a browser reports errors, also of the time before it can',
  { path: 'about:blank', expectedErrors },
  async bench => {
    const { page, services } = bench;
    const reported = async () => {
      const requests: any[] = await control(services, 'GET', 'requests');
      return requests.filter(({ path }) => path.endsWith('/envelope/')).map(({ body }) => body);
    };
    const awaitReport = async (message: string) => {
      for (;;) {
        const report = (await reported()).find(text => text.includes(message));
        if (report) return report;
        await page.waitForTimeout(100);
      }
    };
    const scripts: string[] = [];
    page.on('request', request => scripts.push(request.url()));
    const hasSdk = () => scripts.some(address => address.includes('browserSdk'));

    await page.addInitScript('window.keldEnvironment = { SENTRY_ENABLED: "true" }');
    await page.goto('/?device=web&root=Specimens&access_token=secret');
    await page.getByText('avatars').waitFor();
    assert.ok(!hasSdk(), 'the page came first');

    await breakSomething(page, 'early');
    const early = await awaitReport('Something broke early');
    assert.match(early, /"url":"http:\/\/localhost:\d+\/"/);
    assert.match(early, /"release":"mobile@/);
    assert.doesNotMatch(early, /secret/);
    assert.ok(hasSdk());

    await breakSomething(page, 'later');
    await awaitReport('Something broke later');
    assert.equal((await reported()).length, 2, 'each error is reported once');
  },
);
