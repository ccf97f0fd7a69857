/*
 * Loads the fonts through a replaced `fetch` and checks that the CSS contains their data instead
 * of a link.
 */
import settings from '#settings';
import { act, renderHook, waitFor } from '#test';

import { getLabelFonts, useLabelFonts } from './labelFonts';

test('labels contain the fonts of the setting, and do not wait for them', async () => {
  // Set before the hook runs, as it loads nothing without a host.
  settings.labelFonts = 'https://static.test';
  const urls: string[] = [];
  globalThis.fetch = async url => {
    urls.push(String(url));
    return { ok: true, blob: async () => new Blob(['font'], { type: 'font/woff2' }) } as Response;
  };
  await renderHook(useLabelFonts);
  await act(async () => {});
  await waitFor(() => expect(getLabelFonts()).toContain('url(data:font/woff2;base64,Zm9udA==)'));
  // One request for each weight: 400, 700 and 800.
  expect(urls).toHaveLength(3);
  expect(urls[0]).toBe(
    'https://static.test/fonts/proxima-nova/regular/ProximaNova-Reg-webfont.woff2',
  );
});
