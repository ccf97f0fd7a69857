/*
 * Opens the finished web build in a real browser and compiles a sample app against the finished
 * library, so a build has to come first. One server offers `dist/web` to all the browser tests.
 * Most of them write a small website into the cache, serve it from a second server and let it load
 * `keld.js` from the first, as a foreign site would. The remaining tests read the source maps and
 * the README without a browser.
 */
import assert from 'node:assert/strict';
import { globSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import path from 'node:path';
import { test } from 'node:test';

import packageJson from '../../package.json' with { type: 'json' };
import { cache, ended, root, runTool } from '../project.ts';
import { servePages } from '../servePages.ts';
import { newPage, playServices } from './browser.ts';
import { dist, sourceMaps } from './bundle.ts';

/** Tests the files that `npm run build` has written, in the way that other people use them. */

const keldServer = await servePages(path.join(dist, 'web'));

/**
 * The listeners are added before `goto`, so that errors during loading count too. The caller gets
 * the live array: errors that come later still land in it, and it should be checked at the end of
 * a test.
 */
async function openPage(url: string) {
  const page = await newPage();
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(String(error)));
  page.on('requestfailed', request => errors.push(`Failed: ${request.url()}`));
  await page.goto(url);
  return { page, errors };
}

/** Writes the files of a project that uses Keld. */
function makeProject(name: string, files: Record<string, string>) {
  // The folder isn't emptied first. A file of the same name is overwritten and others stay, so
  // tests with different files need different names.
  const folder = path.join(cache, 'projects', name);
  mkdirSync(folder, { recursive: true });
  for (const [file, text] of Object.entries(files)) writeFileSync(path.join(folder, file), text);
  return folder;
}

test('the example page shows a screen', async () => {
  const { page, errors } = await openPage(keldServer);
  await page.getByText('KitAvatar').waitFor();
  assert.deepEqual(errors, []);
});

// Two screens share one page here, so ending the first must leave the second as it was.
test('a page on another server shows two screens and removes one', async () => {
  const pageServer = await servePages(makeProject('website', { 'index.html': website }));
  const { page, errors } = await openPage(pageServer);
  // Added after the page has loaded, because the page itself does come from `pageServer`. Whatever
  // the screens request from now on has to come from the server of `keld.js`.
  page.on('request', request => {
    if (request.url().startsWith(pageServer)) errors.push(`Wrong server: ${request.url()}`);
  });
  const rows = page.getByText('KitBadge');
  await rows.nth(1).waitFor();
  // The first element is 300 pixels high and at the top of the page, so a row of the second screen
  // has to start below 300.
  const [first, second] = await Promise.all([rows.nth(0).boundingBox(), rows.nth(1).boundingBox()]);
  assert.ok(first!.y < 300 && second!.y > 300, 'each screen is in its own element');

  await rows.nth(1).click(); // loads the image of the back button
  await page.getByText('Props').waitFor();
  // The string runs in the page, where `first` is a constant of the inline script.
  await page.evaluate('first.end()');
  assert.equal(await page.locator('#first').innerHTML(), '');
  assert.ok(await page.getByText('Props').isVisible());
  assert.deepEqual(errors, []);
});

const website = `<!doctype html>
  <div id="first" style="height: 300px"></div>
  <p>Sundays at ten</p>
  <div id="second" style="height: 600px"></div>
  <script src="${keldServer}/keld.js"></script>
  <script>
    const first = keld.start('Gallery', document.getElementById('first'));
    const second = keld.start('Gallery', document.getElementById('second'));
  </script>`;

test('a screen fits its element, and takes the place of what the element contained', async () => {
  const html = `<!doctype html>
    <div style="display: flex">
      <div id="screen" style="flex: 1 1 300px; height: 600px">No sermons here</div>
      <p>Sundays at ten</p>
    </div>
    <script src="${keldServer}/keld.js"></script>
    <script>
      keld.start('BlockPage', document.getElementById('screen'), {
        appKey: 'CHURCH',
        url: 'https://feeds.example.org/home',
      });
    </script>`;
  // a row of tiles is wider than the screen
  const tiles = {
    itemStyle: 'wide',
    horizontalSpacing: 'large',
    listStyle: 'grid',
    horizontal: true,
    edgeRendering: true,
    numItemsVisible: 1.6,
  };
  // Without options the viewport is 1280 pixels wide. The screen shares that width with a
  // paragraph, so it has to stay narrower, even though its tiles need more room.
  const page = await newPage();
  await playServices(page, {
    home: {
      blocks: [
        { type: 'text', props: { content: 'Sermons' } },
        { type: 'list', props: { ...tiles, data: Array(6).fill({ title: 'Hope' }) } },
      ],
    },
  });
  await page.goto(await servePages(makeProject('columns', { 'index.html': html })));
  await page.getByText('Sermons', { exact: true }).waitFor();
  assert.equal(await page.getByText('No sermons here').count(), 0);
  await page.waitForTimeout(1000); // a screen that stretches its element grows without end
  assert.ok((await page.locator('#screen').boundingBox())!.width < 1280);
});

test('an element of ours shows its screen', async () => {
  const html = `<!doctype html>
    <qn-account app-key="CHURCH" style="height: 600px"></qn-account>
    <script src="${keldServer}/keld.js"></script>`;
  // Uses `newPage` rather than `openPage`, because failed requests are intended here: they bring
  // the screen to its retry button.
  const page = await newPage();
  // Starts to wait before the page opens, or the request could be over before anyone looks. The
  // pattern also shows that the `app-key` attribute has reached the address.
  const requested = page.waitForRequest(/example\.org.*\/CHURCH/);
  await page.route(/example\.org/, route => route.abort());
  await page.goto(await servePages(makeProject('element', { 'index.html': html })));
  await requested;
  await page.getByRole('button', { name: 'Retry' }).waitFor();
});

test('a page can contain the text of keld.js', async () => {
  // The script has no `src` here, and `data-src` names the server instead. The inlined text must
  // not contain a closing script tag, because the HTML parser would end the script there.
  const html = `<!doctype html>
    <div id="screen" style="height: 600px"></div>
    <script data-src="${keldServer}/keld.js">${readFileSync(path.join(dist, 'web/keld.js'), 'utf8')}</script>
    <script>keld.start('Gallery', document.getElementById('screen'));</script>`;
  const { page, errors } = await openPage(
    await servePages(makeProject('inline', { 'index.html': html })),
  );
  await page.getByText('KitBadge').waitFor();
  assert.deepEqual(errors, []);
});

test('a page whose scripts cannot be loaded offers a retry', async () => {
  const page = await newPage();
  await page.route(/\/index-[^/]*\.js/, route => route.abort());
  await page.goto(keldServer);
  await page.getByText('There was an issue loading this content.').waitFor();
  // The pattern equals the one above, which is how Playwright finds the route to remove. From here
  // on the scripts load, so the retry can succeed.
  await page.unroute(/\/index-[^/]*\.js/);
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByText('KitAvatar').waitFor();
});

// Holds back nearly all scripts until the content has been requested. If the request needed a held
// script, `requested` would time out.
test('a page preloads the scripts of its screen and requests its content early', async () => {
  const page = await newPage();
  let release!: () => void;
  const released = new Promise<void>(resolve => (release = resolve));
  const firstScripts = /\/_expo\/.*\/(__expo-metro-runtime|browser)-/;
  await page.route(/\/_expo\//, async route => {
    if (!firstScripts.test(route.request().url())) await released;
    await route.continue();
  });
  await page.route(/example\.org/, route => route.fulfill({ json: {} }));

  const feed = 'https://feeds.example.org/home';
  const requested = page.waitForRequest(request => request.url().startsWith(feed));
  const pageServer = await servePages(makeProject('sermons', { 'index.html': sermons(feed) }));
  // Waits only for the start of the response, since the held scripts could delay the load event
  // until `release()`.
  await page.goto(pageServer, { waitUntil: 'commit' });
  await requested;
  release();
  // An element with an id is also a global of its page, so this waits until the element `sermons`
  // contains text.
  await page.waitForFunction('sermons.innerText');

  const scripts = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.includes('/_expo/'))
      .map(({ name, initiatorType }) => ({ name, isPreloaded: initiatorType === 'link' })),
  );
  // The browser reports `link` as the initiator of a preloaded script. Apart from the first
  // scripts, none may have been requested in another way, which would mean that it was found late.
  assert.ok(scripts.some(({ isPreloaded }) => isPreloaded));
  const others = scripts.filter(
    ({ name, isPreloaded }) => !isPreloaded && !firstScripts.test(name),
  );
  assert.deepEqual(others, []);
});

// Runs the same page twice. With the joined scripts, fewer than 16 scripts are requested. Without
// them, the small ones load one by one and the count reaches 16 or more. Aborted requests count
// too.
for (const isJoined of [true, false]) {
  test(`a screen ${isJoined ? 'needs none of' : 'loads'} the scripts that were joined`, async () => {
    const html = `<!doctype html>
      <qn-groups app-key="CHURCH" style="height: 600px"></qn-groups>
      <script src="${keldServer}/keld.js"></script>`;
    const page = await newPage();
    const scripts: string[] = [];
    page.on('request', request => {
      if (request.url().endsWith('.js')) scripts.push(request.url());
    });
    await playServices(page);
    if (!isJoined) await page.route(/joined-/, route => route.abort());
    await page.goto(await servePages(makeProject('groups', { 'index.html': html })));
    await page.getByRole('textbox').first().waitFor();
    assert.equal(scripts.length < 16, isJoined, `${scripts.length} scripts`);
  });
}

test('the map of a joined script names the same lines as those of its parts', () => {
  const readScript = (name: string) => {
    const file = path.join(sourceMaps, 'web', name);
    const map = new SourceMap(JSON.parse(readFileSync(`${file}.map`, 'utf8')));
    return { lines: readFileSync(file, 'utf8').split('\n'), map };
  };
  const names = globSync('_expo/**/joined-*.js', { cwd: path.join(sourceMaps, 'web') });
  // Without this check, a pattern that finds no files would let the test pass with nothing
  // compared.
  assert.ok(names.length > 20);
  for (const name of names) {
    const joined = readScript(name);
    // A joined script ends with a loop of two lines and a line break, so the third entry from the
    // end is the line that lists the parts in quotes.
    const parts = joined.lines.at(-3)!.matchAll(/"(.+?)"/g);
    for (const [, part] of parts) {
      const { lines, map } = readScript(part);
      // Finds where the part begins in the joined script. If that is index 120, index 3 of the
      // part is index 123 of the joined script. `findOrigin` counts from one, so it gets 4 and
      // 124.
      const shift = joined.lines.indexOf(lines[0]);
      for (const [index, line] of lines.entries()) {
        // Compares only lines that define a module. Others, such as the ending that `joinScripts`
        // cuts off, need not be in the joined script.
        if (!line.startsWith('__d(')) continue;
        assert.equal(joined.lines[index + shift], line);
        const column = line.length / 2;
        assert.deepEqual(
          joined.map.findOrigin(index + shift + 1, column),
          map.findOrigin(index + 1, column),
        );
      }
    }
  }
});

const sermons = (feed: string) => `<!doctype html>
  <div id="sermons" style="height: 600px"></div>
  <script src="${keldServer}/keld.js"></script>
  <script>
    const element = document.getElementById('sermons');
    keld.start('BlockPage', element, { appKey: 'CHURCH', url: '${feed}' });
  </script>`;

const readme = readFileSync(path.join(root, 'README.md'), 'utf8');

test('the library has types, and the examples of the README fit them', async () => {
  // The `s` flag lets an example span several lines, and the lazy `.*?` ends it at the next fence.
  const examples = Array.from(readme.matchAll(/```tsx\n(.*?)```/gs), ([, code]) => code);
  const names = ['Page.tsx', 'Members.tsx', 'Members.test.tsx'];
  // The names belong to the examples by their order in the README. Another `tsx` example there
  // needs a name at the same position here.
  assert.equal(examples.length, names.length);
  const files = {
    'App.tsx': app,
    ...Object.fromEntries(names.map((name, index) => [name, examples[index]])),
  };
  // `paths` starts at the folder of the settings, `cache/projects/app`, so `keld/auth` is looked
  // up as `cache/library/auth`.
  const compilerOptions = {
    strict: true,
    noEmit: true,
    types: ['jest'],
    paths: { 'keld/*': ['../../library/*'] },
  };
  const config = { extends: 'expo/tsconfig.base', compilerOptions, files: Object.keys(files) };
  const folder = makeProject('app', { ...files, 'tsconfig.json': JSON.stringify(config) });
  assert.equal(await ended(runTool('typescript/bin/tsc', ['-p', folder])), 0);
});

test('the README installs the versions that the library needs', () => {
  const { dependencies } = packageJson;
  for (const name of ['expo', 'react', 'react-dom', 'react-native'] as const) {
    const [, version] = new RegExp(` ${name}@([\\d.]+)`).exec(readme) ?? [];
    assert.ok(dependencies[name].startsWith(`${version}.`), `${name}@${version}`);
  }
});

const app = `
  import { AuthScreen } from 'keld/auth';
  import { BlockPage, BlockPageWrapper } from 'keld/blocks';
  import { useShellContext, WebShellAppProvider } from 'keld/kit';

  const Title = () => <>{useShellContext().app.title.trim()}</>;

  export const App = () => (
    <WebShellAppProvider rootProps={{}}>
      <Title />
      <BlockPageWrapper>
        <BlockPage url="https://feeds.example.org" />
      </BlockPageWrapper>
      <AuthScreen appKey="CHURCH" />
      {/* @ts-expect-error appKey is required */}
      <AuthScreen />
    </WebShellAppProvider>
  );`;
