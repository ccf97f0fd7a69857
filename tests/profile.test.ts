/*
 * Changes and deletes accounts as their owners would, with the detours they may take: giving up
 * halfway, typing wrong codes, pressing again after an error. Each journey opens the account page,
 * hands over the tokens of a person and works through dialogs. Results are read from the page,
 * from the requests that the services recorded, or from the calls that reached the app's shell.
 * Pauses between the steps are needed because a form ignores input right after sending.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey, usedPhone } from './journey.ts';
import { control, handOverTokens, waitForText } from './steps.ts';

/**
 * The spread comes last, so props can replace the default appKey.
 */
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

/**
 * Searches from the end, so earlier requests of the same kind don't matter. Without a match it
 * gives undefined, and reading the body fails the journey.
 */
const lastRequest = async (services: RunningServices, method: string, path: RegExp) =>
  (await control(services, 'GET', 'requests')).findLast(
    (request: any) => request.method === method && path.test(request.path),
  );

const sizeOfPicture = (page: Page, { origin }: RunningServices, id: string) =>
  page.evaluate(async address => {
    const picture = Object.assign(new Image(), { src: address });
    // Rejects if the picture can't be loaded, so a missing one fails the journey instead of giving
    // a size of zero.
    await picture.decode();
    return [picture.naturalWidth, picture.naturalHeight];
  }, `${origin}/images/image.jpg?id=${id}`);

/**
 * A new context shares no storage with the first page, so it acts as a second phone with its own
 * sign-in.
 */
async function openOtherDevice(page: Page, { port }: RunningServices) {
  const baseURL = new URL(page.url()).origin;
  const context = await page
    .context()
    .browser()!
    .newContext({ baseURL, storageState: usedPhone(baseURL) });
  // Runs before the scripts of each page in this context, so the second device talks to the same
  // services as the first.
  await context.addInitScript(`window.standinsPort = ${port}`);
  return context.newPage();
}

/** A picture of this size. */
const drawPicture = (page: Page, width: number, height: number) =>
  page.evaluate(
    size => {
      const canvas = Object.assign(document.createElement('canvas'), size);
      canvas.getContext('2d')!.fillRect(0, 0, size.width / 2, size.height);
      // A data URL has a prefix up to the comma. Only the base64 after it goes to Buffer.from.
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
    await field(page, 'Address').fill('210 Prin');
    await page.getByText(/^210 Princess/).click();
    await waitForValue(page, 'City', 'Kingston');
    // Makes the page load the settings again while "Unit 3" is still unsaved. The second that
    // follows gives the stored values time to arrive and, wrongly, replace it.
    await page.evaluate(() => window.shell.emit('NotifyAppUserSettingsUpdated'));
    await page.waitForTimeout(1000);
    await waitForValue(page, 'Apartment, suite, etc. (optional)', 'Unit 3');

    await press(page, 'Photo');
    // The chooser opens during the press, so the wait has to start first. One after the other, the
    // event could be missed.
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      press(page, 'Photo Library'),
    ]);
    const buffer = Buffer.from(await drawPicture(page, 1600, 900), 'base64');
    await chooser.setFiles({ name: 'me.jpg', mimeType: 'image/jpeg', buffer });
    await page.getByRole('dialog').last().getByRole('button', { name: 'Save' }).click();
    // Dialogs lie on top of each other here. While one is left, first() finds it, so this waits
    // for all of them to close.
    await page.getByRole('dialog').first().waitFor({ state: 'detached' });

    await page.getByTestId('SaveText').getByText('Save').click();
    await waitForText(page, 'Account updated');
    await page.getByTestId('SaveTextHidden').waitFor();

    const { settings } = (await lastRequest(services, 'PUT', /user$/)).body;
    // Settings are a list of names and values: 'city' is looked up as app_user_city.
    const valueOf = (name: string) =>
      settings.find(({ tovid }: any) => tovid === `app_user_${name}`).value;
    // The province and the country come from the suggested place. The date of birth wasn't
    // touched, and has to be sent along unchanged.
    assert.deepEqual(
      ['address_line_1', 'address_line_2', 'city', 'state', 'country', 'date_of_birth'].map(
        valueOf,
      ),
      ['210 Princess Street', 'Unit 3', 'Kingston', 'ON', 'CA', '1982-11-03T00:00:00-07:00'],
    );
    // The 1600 × 900 picture becomes a square. Scaling it in proportion to a width of 1080 would
    // give a height of about 608.
    const photo = await sizeOfPicture(page, services, valueOf('profile_photo_id'));
    assert.deepEqual(photo, [1080, 1080]);
  },
);

journey(
  'a man gets a new e-mail address and a new number, each with a code, and removes the number again',
  { path: root('Account', 'ios'), expectedErrors: /401|404|409|504/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'marcus-bell');
    // a sheet scrolls to a field that has the focus while it slides in, and Safari leaves it there
    await page.evaluate(() => {
      const check = ({ target }: Event) => {
        if (target instanceof Element && target.role === 'dialog')
          console.error('The sheet scrolls');
      };
      addEventListener('scroll', check, true);
    });
    // a form that has sent something ignores what follows at once
    const pause = () => page.waitForTimeout(600);
    await press(page, /^Email address/);
    const dialog = page.getByRole('dialog');
    await dialog.getByLabel('New email address').fill('bell@people.example');
    await press(page, 'Set email address');
    const code = dialog.getByRole('textbox', { name: 'Verify code' });
    await code.waitFor();
    // whoever gives up and begins again sees no late code and no old error
    await control(services, 'POST', 'faults', {
      method: 'PUT',
      path: '*',
      delayMs: 2000,
      times: 1,
    });
    // The answer is held back for two seconds, in which the dialog is closed. Waiting for it
    // before starting again makes sure that it arrives when nobody expects it any more.
    const late = page.waitForResponse(response => response.request().method() === 'PUT');
    await pause();
    await press(page, 'Resend code');
    await page.keyboard.press('Escape');
    await press(page, 'Yes');
    await late;
    await pause();
    await press(page, /^Email address/);
    await dialog.getByLabel('New email address').fill('bell@people.example');
    assert.equal(await dialog.getByRole('alert').count(), 0);
    await press(page, 'Set email address');

    await code.fill('000000');
    await waitForText(page, 'Verification code invalid');
    await pause();
    await press(page, 'Resend code');
    await waitForText(page, 'Verification email resent');
    // Sending a new code has to clear the error about the old one.
    assert.equal(await page.getByText('Verification code invalid').count(), 0);
    const expired = { status: 401, body: { error: 'verification_code_expired' }, times: 1 };
    await control(services, 'POST', 'faults', { path: '*/email-account-*', ...expired });
    await pause();
    await code.fill('123456');
    await waitForText(page, 'Code expired');
    // An expired code can't be corrected, so the field is gone until a new code has been
    // requested. The fault applies once, which is why the same digits work afterwards.
    assert.equal(await code.count(), 0);
    await press(page, 'Resend verification code');
    await code.waitFor();
    await pause();
    await code.fill('123456');
    await waitForText(page, 'Email address updated');
    await page.getByRole('button', { name: 'Email address, bell@people.example' }).waitFor();

    await press(page, /^Mobile phone number/);
    const number = dialog.getByLabel('Mobile phone number');
    assert.equal(await number.inputValue(), '(303) 555-0117');
    // The field still holds the saved number, so there is nothing to continue with.
    assert.ok(await dialog.getByRole('button', { name: 'Continue' }).isDisabled());
    await dialog.getByTestId('CountrySelector').click();
    const country = page.getByRole('button', { name: 'United States +1' });
    // Waits until the row lies entirely above the lower edge of the window: at a height of 700, a
    // bottom of 690 passes and 700 doesn't.
    await page.waitForFunction(
      row => row!.getBoundingClientRect().bottom < innerHeight,
      await country.elementHandle(),
    );
    await country.click();
    await number.fill('3035550142'); // Evelyn's
    await press(page, 'Continue');
    await waitForText(page, 'Verification failed. Phone number already exists');
    await number.fill('3035550188');
    await press(page, 'Continue');
    // closing the dialog keeps the new number, which isn't verified yet
    await page.getByText(/^Enter the code that was sent/).waitFor();
    await page.keyboard.press('Escape');
    // The page lists the new number although its code is still missing. Opening it again leads
    // back to the code through Continue.
    await page.getByRole('button', { name: /555-0188/ }).click();
    await press(page, 'Continue');
    await code.fill('000000');
    await waitForText(page, 'Verification code invalid');
    await pause();
    await press(page, 'Resend code');
    await dialog.getByText(/^Code sent/).waitFor();
    // The anchors belong to one alternative each: a text that starts with "Unable to send", or one
    // that ends in "invalid", like the error above.
    assert.equal(await page.getByText(/^Unable to send|invalid$/).count(), 0);
    await pause();
    await code.fill('123456');
    await waitForText(page, 'Phone number verified');
    await page.getByText('+1 (303) 555-0188').nth(1).waitFor();

    // The number is removed, but the answer is lost. The second attempt finds nothing left to
    // remove and still has to end in success, not in another error.
    const lost = { method: 'DELETE', path: '*', actsFirst: true, status: 504, times: 1 };
    await control(services, 'POST', 'faults', lost);
    const remove = async () => {
      await press(page, 'Yes, remove');
      await dialog.getByRole('button', { name: 'Yes, remove' }).click();
    };
    await remove();
    await waitForText(page, /^Oops, something went wrong/);
    await pause();
    await remove();
    await waitForText(page, 'Phone number removed');
    await waitForText(page, 'Verify your phone for login');
  },
);

journey(
  'a woman deletes her account on a website, which forgets her, and her phone notices',
  { path: '/elements/qn-account?app-key=CHURCH', expectedErrors: /40[134]/ },
  async ({ page, services }) => {
    await handOverTokens(page, 'evelyn-hart');
    await waitForText(page, 'Evelyn Hart');
    // Signed in before the deletion, so this device holds tokens of an account that is about to
    // disappear.
    const other = await openOtherDevice(page, services);
    await other.goto(root('Account', 'ios'));
    await handOverTokens(other, 'evelyn-hart');
    await waitForText(other, 'Evelyn Hart');

    // the website leaves the page at once
    await page.evaluate(() =>
      window.addEventListener('account-deleted', () => location.assign('/favicon.ico')),
    );
    await press(page, 'Delete account');
    // Two quick clicks may send only one request, which the last check counts.
    await page.getByRole('button', { name: 'Yes, delete account' }).dblclick();
    await page.waitForURL('/favicon.ico');
    // The icon has the same origin as the page, so its localStorage is still readable here.
    // Leaving at once means that the sign-in must already be erased when account-deleted fires.
    const stored = await page.evaluate(() => JSON.stringify(localStorage));
    assert.doesNotMatch(stored, /evelyn|access_token_|refresh_token"/);

    // Prompts the phone to ask for its user again. The account is gone, so the app has to tell its
    // shell to log out.
    await other.evaluate(() => window.shell.emit('NotifyAppUserSettingsUpdated'));
    await other.waitForFunction(() =>
      window.shell.calls.some(({ args }: any) => args[0]?.command === 'logOut'),
    );
    const requests = await control(services, 'GET', 'requests');
    assert.equal(requests.filter(({ path }: any) => /delete-account/.test(path)).length, 1);
  },
);
