/*
 * Checks pages that are built from JSON blocks, from offline copies and sign-in to scrolling and
 * layout. Typically a journey writes pages to its services with `savePages`, opens one by its
 * address and waits for a text that tells which version or page is shown. Some hand the blocks to
 * the page directly, as a prop. Many start at `about:blank`, because the pages and faults have to
 * be on the server before the app first asks for them.
 */
import assert from 'node:assert/strict';

import type { Locator, Page } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, pullDown, scrollUntil, signIn, waitForText } from './steps.ts';

/**
 * The title doubles as the text that a journey looks for, so it should be unique on the page.
 * Without an action, the key is undefined and JSON leaves it out.
 */
const row = (title: string, action?: object) => ({
  type: 'iconRow',
  props: { title, icon: 'give', action },
});

/** Creates or replaces block pages on the server. Each key is the id of a page. */
const savePages = (services: RunningServices, pages: Record<string, object[]>) =>
  control(services, 'PATCH', 'data', {
    pages: Object.entries(pages).map(([id, blocks]) => ({ id, title: id, blocks })),
  });

/**
 * The port is known only once the services run, so addresses are built inside the journey. The id
 * is the key that was given to `savePages`.
 */
const addressOf = ({ port }: RunningServices, id: string) =>
  `http://localhost:${port}/feeds/api/v1/list/${id}`;

/**
 * Each call loads the app anew, so what is still there afterwards was stored. The props stand in
 * the query as plain JSON, where an "&" or "#" in a value would end them early.
 */
const open = (page: Page, props: object) =>
  page.goto(`/?device=ios&root=BlockPage&props=${JSON.stringify(props)}`);

journey(
  'the home page shows its stored copy at once, then the current one, and works offline',
  { path: 'about:blank', expectedErrors: /ERR_CONNECTION_REFUSED|Failed to fetch/ },
  async ({ page, services }) => {
    const home = { url: addressOf(services, 'home') };
    await savePages(services, { home: [row('Worship at 9')] });
    await open(page, home);
    await waitForText(page, 'Worship at 9');

    await savePages(services, { home: [row('Worship at 10')] });
    // The server already has "Worship at 10" but holds it back for two seconds. When "Worship at
    // 9" appears, it can therefore only be the stored copy.
    await control(services, 'POST', 'faults', { path: '/feeds/api/v1/list/*', delayMs: 2000 });
    await open(page, home);
    await waitForText(page, 'Worship at 9');
    await waitForText(page, 'Worship at 10');

    await services.close();
    await open(page, home);
    // With the services closed, this shows that the newer answer replaced the stored copy of
    // "Worship at 9".
    await waitForText(page, 'Worship at 10');
    // Without a stored copy there is nothing to fall back on, so the page has to say that there is
    // no connection.
    await open(page, { url: addressOf(services, 'never-seen') });
    await waitForText(page, 'No connection');
  },
);

journey(
  'tabs open in place, and a slow one never replaces one that was pressed later',
  { path: 'about:blank' },
  async ({ page, services }) => {
    const tab = (id: string) =>
      row(`To ${id}`, { handler: 'blockPage', type: 'content', url: addressOf(services, id) });
    // Each page repeats the same three tabs, so "To C" can be pressed whether A or B is on the
    // screen.
    const tabs = ['A', 'B', 'C'].map(tab);
    await savePages(services, {
      A: [...tabs, row('This is A')],
      B: [...tabs, row('This is B')],
      C: [...tabs, row('This is C')],
    });
    await open(page, { url: addressOf(services, 'A') });
    await waitForText(page, 'This is A');

    // B answers after 1.5 seconds and C without a delay, so the answer to the first press arrives
    // last.
    await control(services, 'POST', 'faults', { path: '/feeds/api/v1/list/B', delayMs: 1500 });
    await page.getByText('To B').click();
    await page.getByText('To C').click();
    await waitForText(page, 'This is C');
    // Two seconds outlast the delay of B. Without this wait, the checks below would pass before
    // the late answer could do harm.
    await page.waitForTimeout(2000);
    await waitForText(page, 'This is C');
    assert.equal(await page.getByText('This is B').count(), 0);
  },
);

journey(
  'people who dismiss the sign-in see an error, and the page appears when they sign in',
  { path: 'about:blank', expectedErrors: /401/ },
  async ({ page, services }) => {
    const authProviderId = '19bc7532-7e56-440c-bd2e-171026dd5195';
    await savePages(services, { mine: [row('For Evelyn alone')] });
    // Status 401 makes the page ask for a sign-in, although its content is on the server.
    await control(services, 'POST', 'faults', { path: '/feeds/api/v1/list/mine', status: 401 });
    await open(page, { url: addressOf(services, 'mine'), authProviderId });
    await page.getByRole('heading', { name: 'Log in or sign up' }).waitFor();
    await page.keyboard.press('Escape');
    await waitForText(page, 'You must be logged in to access this.');

    // The fault has to go before the sign-in, or the page would be refused again. The page isn't
    // opened a second time, so it has to load its content by itself.
    await control(services, 'DELETE', 'faults');
    await signIn(page, 'evelyn-hart');
    await waitForText(page, 'For Evelyn alone');
  },
);

journey(
  'a member who was signed out at the service can sign in again, and one without the right is not asked',
  { path: 'about:blank', expectedErrors: /40[13]|503/ },
  async ({ page, services }) => {
    const authProviderId = '19bc7532-7e56-440c-bd2e-171026dd5195';
    const url = addressOf(services, 'mine');
    await savePages(services, { mine: [row('For Evelyn alone')] });
    await open(page, { url, authProviderId });
    // The first visit succeeds and leaves a signed-in member behind, which both refusals below
    // build on.
    await signIn(page, 'evelyn-hart');
    await waitForText(page, 'For Evelyn alone');

    const signInForm = page.getByText('Mobile phone number');
    const refuse = (path: string, status: number) =>
      control(services, 'POST', 'faults', { path, status });
    // Status 403 means that this member may not see the page, and 503 that the token can't be
    // renewed just now. Neither says that the member is signed out, so the form must not appear.
    await refuse('/feeds/api/v1/list/mine', 403);
    await refuse('*/auth-providers/*/token', 503);
    await open(page, { url, authProviderId });
    // There is no event to wait for when nothing should happen, so the form gets three seconds in
    // which it could wrongly appear.
    await page.waitForTimeout(3000);
    assert.equal(await signInForm.count(), 0);

    // Clears the 403 and 503 first, so that they can't answer in place of the new faults.
    await control(services, 'DELETE', 'faults');
    await refuse('/feeds/api/v1/list/mine', 401);
    await refuse('*/auth-providers/*/token', 401);
    await open(page, { url, authProviderId });
    await signInForm.waitFor();
    // Leaves time for a second form to open. The count has to stay at one although two requests
    // are refused.
    await page.waitForTimeout(2000);
    assert.equal(await signInForm.count(), 1);
  },
);

/**
 * Pairs the title of a button in the list of samples with a text that appears on its page. Both
 * are matched exactly, including case and punctuation.
 */
const samples = [
  ['Sandbox', 'Morning Launch'],
  ['Hosted Media Detail', 'The Lord Is My Shepherd'],
  ['Static Media Detail', 'Habakkuk 3:2-17'],
  ['Live Media Detail', 'Online Worship Experience'],
  ['Profile', 'Evelyn Hart'],
  ['Text Test', '###### Markdown H6'],
  ['Button Test', 'Secondary'],
  ['Button Group Test', 'Take a note'],
  ['List Test', 'Recent'],
  ['Events Test', 'Mon, Nov 2, 2020 • 10pm PST'],
  ['All Block Test', 'Prayer Requests'],
];

for (const [device, viewport] of [
  ['ios', { width: 320, height: 640 }],
  ['web', { width: 1280, height: 800 }],
] as const) {
  journey(
    `every sample page appears and fits the screen (${device})`,
    { path: 'about:blank', viewport },
    async ({ page }) => {
      for (const [title, text] of samples) {
        // Loads the list anew for each sample, so that no page depends on the one before it.
        await page.goto(`/?device=${device}&root=Blocks`);
        await page.getByRole('button', { name: title, exact: true }).click();
        await page.getByText(text, { exact: true }).first().waitFor();
        // Grows beyond the viewport when something sticks out at the side: 340 on the phone of 320
        // would fail.
        const width = await page.evaluate(() => document.documentElement.scrollWidth);
        assert.ok(width <= viewport.width, `${title} is ${width} points wide`);
      }
    },
  );
}

/** Turns the mouse wheel until the element is above this height of the screen. */
async function scrollAbove(height: number, element: Locator) {
  const page = element.page();
  // The wheel acts on what is under the pointer, so the pointer has to be over the part that
  // should scroll.
  await page.mouse.move(200, 600);
  await scrollUntil(page, 1000, async () => {
    // `boundingBox` waits for a missing element, and a row far below may not exist yet.
    // `isVisible` answers at once, so the scrolling can go on.
    const box = (await element.isVisible()) && (await element.boundingBox());
    // Compares the lower edge: a row at 790 with a height of 50 ends at 840 and passes for a
    // height of 844.
    return Boolean(box && box.y + box.height <= height);
  });
}

journey(
  'a page in a card shows that it loads, scrolls from its start to its end, and closes on a press outside',
  { path: 'about:blank' },
  async ({ page, services }) => {
    await savePages(services, {
      home: [row('Under the card')],
      card: Array.from({ length: 20 }, (_, index) => row(`Row ${index}`)),
    });
    // Keeps the card empty long enough for its progress bar to be seen.
    await control(services, 'POST', 'faults', { path: '/feeds/api/v1/list/card', delayMs: 1500 });
    await page.goto('/?device=ios');
    await waitForText(page, 'Under the card');
    // `void` drops the result of the action, so `evaluate` returns without waiting for it.
    await page.evaluate(action => void window.shell.bridge.dispatchAction(action), {
      handler: 'blockPage',
      presentationStyle: 'kitModal',
      url: addressOf(services, 'card'),
    });
    await page.getByRole('dialog').getByRole('progressbar').waitFor();

    const first = await page.getByText('Row 0').boundingBox();
    // The card starts a quarter down the screen of 844, at 211. The first row has to begin below
    // 231, or the edge of the card would cover it.
    const cardTop = 844 / 4;
    assert.ok(first && first.y > cardTop + 20, 'the card cuts off its first row');
    await scrollAbove(844, page.getByText('Row 19'));

    // A height of 100 is above the card, whose top is at 211.
    await page.mouse.click(200, 100);
    await page.getByText('Row 19').waitFor({ state: 'detached' });
  },
);

journey(
  'a page that fits the screen, but not the room above the tab bar, scrolls',
  { path: 'about:blank', viewport: { width: 390, height: 820 } },
  async ({ page, services }) => {
    // The number of rows and the viewport height of 820 belong together: the page has to fit the
    // screen but reach under the tab bar.
    const rows = Array.from({ length: 8 }, (_, index) => row(`Row ${index}`));
    const signUp = { type: 'button', props: { title: 'Sign up' } };
    await savePages(services, { home: [...rows, signUp] });
    await page.goto('/?device=ios');
    await waitForText(page, 'Sign up');
    const tabBar = await page.getByRole('navigation', { name: 'Tabs' }).boundingBox();
    // The limit is the top of the tab bar and not the bottom of the screen, so the button has to
    // come out from behind the bar.
    await scrollAbove(tabBar!.y, page.getByRole('button', { name: 'Sign up' }));
  },
);

journey(
  'what people type into a page stays when they scroll far',
  { path: 'about:blank' },
  async ({ page, services }) => {
    const rows = Array.from({ length: 120 }, (_, index) => row(`Row ${index}`));
    const input = (label: string) => ({ type: 'input', props: { label } });
    const name = { type: 'section', props: { blocks: [input('Your name')] } };
    // The first seven rows occur twice, before and after the fields. "Row 119" occurs once, so the
    // search for it finds a single element.
    await savePages(services, { form: [...rows.slice(0, 7), name, input('Email'), ...rows] });
    await open(page, { url: addressOf(services, 'form') });
    await page.getByLabel('Your name').fill('Ruth');
    await page.getByLabel('Email').fill('ruth@example.org');
    await scrollAbove(844, page.getByText('Row 119'));
    // The field is far above the screen by now. A list that removes distant rows would lose the
    // name unless it keeps what was typed.
    assert.equal(await page.getByLabel('Your name').inputValue(), 'Ruth');
  },
);

journey('long titles stay apart on small screens', { path: 'about:blank' }, async ({ page }) => {
  const titles = ['Volunteering', 'Announcements', 'Discipleship', 'Congregation'];
  const buttons = titles.map(title => ({ title, icon: 'edit' }));
  const tiles = {
    listStyle: 'grid',
    data: [{ title: 'One' }],
    more: { title: 'All announcements' },
  };
  const blocks = [
    { type: 'circleButtonRow', props: { buttons } },
    { type: 'list', props: tiles },
  ];
  for (const width of [320, 390]) {
    await page.setViewportSize({ width, height: 844 });
    await open(page, { data: { blocks } });
    // Without `exact`, "Announcements" would also match "All announcements", because Playwright
    // then ignores case and accepts a part of the text.
    const boxOf = async (text: string) =>
      (await page.getByText(text, { exact: true }).boundingBox())!;
    const boxes = await Promise.all([...titles, tiles.more.title].map(boxOf));
    for (const [index, { x, y, width: length }] of boxes.entries()) {
      const next = boxes[index + 1];
      // A title may reach as far as the next one if both are on the same line, otherwise as far as
      // the edge of the screen. A title at 10 with a width of 70 ends at 80 and passes if the next
      // starts at 85.
      const end = next?.y === y ? next.x : width;
      assert.ok(x > 0 && x + length < end, `title ${index + 1} is too long at ${width} points`);
    }
  }
});

journey(
  'people pull a page down to refresh it',
  { path: 'about:blank' },
  async ({ page, services }) => {
    await savePages(services, { home: [row('Worship at 9')] });
    await open(page, { url: addressOf(services, 'home') });
    await waitForText(page, 'Worship at 9');
    // The open page still shows the old row. Nothing loads it again but the pull, so the new text
    // proves the refresh.
    await savePages(services, { home: [row('Worship at 10')] });
    await pullDown(page, 300);
    await waitForText(page, 'Worship at 10');
  },
);

journey(
  'a developer edits the JSON of a page and sees a live preview, or the error in the JSON',
  { path: '/?device=web&root=BlockPageEditor', viewport: { width: 1280, height: 800 } },
  async ({ page }) => {
    await waitForText(page, 'Horizontal List');
    const editor = page.getByRole('textbox', { name: 'JSON' });
    await editor.fill('{"blocks": [{"type": "text", "props": {"content": "Written just now"}}]}');
    await waitForText(page, 'Written just now');
    // Half-typed JSON shows the error, while the preview keeps the last page that could be read.
    await editor.fill('{"blocks": [');
    await waitForText(page, 'Invalid JSON');
    await waitForText(page, 'Written just now');
    // The number 12 is valid JSON but no page. The error has to go, and the preview has to stay as
    // it was.
    await editor.fill('12');
    await page.getByText('Invalid JSON').waitFor({ state: 'detached' });
    await waitForText(page, 'Written just now');
  },
);

journey('an image has a height before it loads', { path: 'about:blank' }, async ({ page }) => {
  const action = { handler: 'internalBrowser', url: 'https://www.example.org/' };
  // No picture is given, so the height can only come from the width and height in the props. The
  // action makes the image a button, which the search below relies on.
  const image = { type: 'image', props: { title: 'A lake', width: 320, height: 160, action } };
  await open(page, { appKey: 'CHURCH', data: { blocks: [image] } });
  const button = await page.getByRole('button', { name: 'A lake' }).elementHandle();
  await page.waitForFunction(button => {
    const { width, height } = button!.getBoundingClientRect();
    // 320 by 160 is two to one, so a width of 358 needs a height of about 179. A difference below
    // one allows for rounding, and the check of the width keeps an empty box from passing.
    return width > 0 && Math.abs(height - width / 2) < 1;
  }, button);
});
