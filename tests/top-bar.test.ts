import { journey } from './journey.ts';
import { control, signIn, waitForText } from './steps.ts';

const south = {
  id: 'south',
  user: 'evelyn-hart',
  resource_id: 'SOUTH1',
  last_accessed_at: 'now-1d',
};

journey(
  'a member of two campuses keeps one as a favorite and goes on to the other',
  { path: '/?device=ios&app=NETWORK', expectedErrors: /Failed to load resource/ },
  async ({ page, services }) => {
    await control(services, 'PATCH', 'data', { favorites: [south] });
    const openApp = { handler: 'app', appkey: 'NORTH1' };
    await page.evaluate(action => window.shell.bridge.dispatchAction(action), openApp);
    const title = page.getByRole('button', { name: 'North', exact: true });
    await title.waitFor();
    await signIn(page, 'evelyn-hart', 'NORTH1');
    await title.click();
    await page.getByText('Add to favorites to easily switch between campuses.').waitFor();
    await page.mouse.click(195, 20); // a press anywhere closes the hint

    const fault = { method: 'POST', path: '/feeds/api/v1/favorites', status: 503, times: 1 };
    await control(services, 'POST', 'faults', fault);
    const add = page.getByRole('button', { name: /^Add to favorites/ });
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
    await page.getByRole('button', { name: 'South', exact: true }).waitFor();
  },
);

journey(
  'members hear that check-in is open, once for each event',
  { path: '/?device=android' },
  async ({ page }) => {
    const seen = 'precheck-calloutsunday-morning';
    await page.evaluate(key => localStorage.removeItem(key), seen);
    await signIn(page, 'evelyn-hart');
    const callout = page.getByText('Check-in is open');
    await callout.click();
    await callout.waitFor({ state: 'detached' });
    await page.waitForFunction(key => localStorage.getItem(key), seen);
  },
);
