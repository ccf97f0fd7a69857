import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { control, handOverTokens, waitForText } from './steps.ts';

const root = (name: string, device: string, props?: object) =>
  `/?device=${device}&root=${name}&props=${JSON.stringify({ appKey: 'CHURCH', ...props })}`;

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

/** Waits until the field has this value. */
const waitForValue = (page: Page, label: string, value: string) =>
  field(page, label)
    .and(page.locator(`[value="${value}"]`))
    .waitFor();

/** A picture of this size. */
const drawPicture = (page: Page, width: number, height: number) =>
  page.evaluate(
    size => {
      const canvas = Object.assign(document.createElement('canvas'), size);
      canvas.getContext('2d')!.fillRect(0, 0, size.width / 2, size.height);
      return canvas.toDataURL('image/jpeg').split(',')[1];
    },
    { width, height },
  );

journey(
  'a mother who has moved changes her address and her photo',
  { path: root('Account', 'ios'), expectedErrors: /401/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'sofia-reyes');
    await waitForText(page, 'Sofia Reyes');

    // a suggested place fills in the address, and what she types stays while the page loads again
    await field(page, 'Apartment, suite, etc. (optional)').fill('Unit 3');
    await field(page, 'Address').fill('12 Pi');
    await page.getByText(/^12 Pine/).click();
    await waitForValue(page, 'City', 'Boulder');
    await page.evaluate(() => window.shell.emit('NotifyAppUserSettingsUpdated'));
    await page.waitForTimeout(1000);
    await waitForValue(page, 'Apartment, suite, etc. (optional)', 'Unit 3');

    await press(page, 'Photo');
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      press(page, 'Photo Library'),
    ]);
    const buffer = Buffer.from(await drawPicture(page, 1600, 900), 'base64');
    await chooser.setFiles({ name: 'me.jpg', mimeType: 'image/jpeg', buffer });
    await page.getByRole('dialog').last().getByRole('button', { name: 'Save' }).click();
    await page.waitForTimeout(1000);

    await page.getByTestId('SaveText').getByText('Save').click();
    await waitForText(page, 'Account updated');
    const requests = await control(services, 'GET', 'requests');
    const saved = requests.findLast(
      ({ method, path }: any) => method === 'PUT' && /user$/.test(path),
    );
    console.log(JSON.stringify(saved.body, null, 1));
  },
);
