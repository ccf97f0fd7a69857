/*
 * Runs `npm start` as a child process, picks the address of the page out of its output, and waits
 * until the page shows its content in a browser. The process gets its kill signal whether or not
 * that succeeds.
 */
import { spawn } from 'node:child_process';

import { root } from '../scripts/project.ts';
import { journey } from './journey.ts';

/** Runs `npm start` until it prints the address of the page. */
function startKeld() {
  const npm = spawn('npm', ['start', '--silent'], {
    cwd: root,
    shell: process.platform === 'win32',
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  const address = new Promise<string>((resolve, reject) => {
    let output = '';
    const fail = () => reject(new Error(`"npm start" shows no page:\n${output}`));
    const read = (text: string) => {
      // A message can arrive in several chunks, so both patterns search all output so far, from
      // both streams.
      output += text;
      const [, url] = /Keld is ready: (\S+)/.exec(output) ?? [];
      if (url) resolve(url);
      else if (/ ERROR .*\n\n/s.test(output)) fail();
    };
    for (const stream of [npm.stdout, npm.stderr]) stream.setEncoding('utf8').on('data', read);
    // After the address is found this changes nothing, because a settled promise ignores the later
    // `reject`.
    npm.once('close', fail);
  });
  return { address, end: () => npm.kill() };
}

journey(
  'the first command of a newcomer shows the home page of the church',
  { path: 'about:blank' },
  async ({ page }) => {
    const keld = startKeld();
    try {
      await page.context().addInitScript('delete window.standinsPort'); // it has services of its own
      await page.goto(await keld.address);
      await page.frameLocator('iframe').getByText('Last Sunday').waitFor();
    } finally {
      keld.end();
    }
  },
);
