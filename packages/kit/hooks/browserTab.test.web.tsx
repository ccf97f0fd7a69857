/*
 * Renders the two hooks for the browser tab and reads what they leave in `document`: the title and
 * the icon links. The arguments of each rerender decide whether a hook's effect runs again. The
 * icon's address comes from the shell data, which the wrapper builds anew in each render.
 */
import type { ReactNode } from 'react';

import { renderHook } from '#test';

import { ShellContextProvider } from '../ShellContext';
import { defaultShellData } from '../ShellData';
import { useDocumentTitle } from './useDocumentTitle';
import { useFavicon } from './useFavicon';

test('the tab shows the names of the screen and the app', async () => {
  const { rerender } = await renderHook(
    ([app, screen]: string[]) => useDocumentTitle(app, screen),
    { initialProps: ['Grace Church', 'Give'] },
  );
  expect(document.title).toBe('Give - Grace Church');
  await rerender(['', 'Groups']);
  // The title changes only when both names are there, so the last one stays.
  expect(document.title).toBe('Give - Grace Church');
});

test('the tab shows the icon of the current app', async () => {
  document.head.innerHTML = '<link id="icon" href="own" /><link id="apple-touch-icon" />';
  const shownIcons = () => Array.from(document.querySelectorAll('link'), link => link.href);

  let app = 'grace';
  const Shell = ({ children }: { children: ReactNode }) => {
    const mobileIcon = `https://images/${app}.{ext}?w={width}&h={height}`;
    const branding = { ...defaultShellData.app.branding!, mobileIcon };
    const shellData = { ...defaultShellData, app: { ...defaultShellData.app, branding } };
    return <ShellContextProvider shellData={shellData}>{children}</ShellContextProvider>;
  };
  const { rerender } = await renderHook(useFavicon, { wrapper: Shell, initialProps: '' });
  expect(shownIcons()[0]).toMatch('own');

  await rerender('grace');
  // 192 pixels for `icon` and 180 for `apple-touch-icon`. The page has no `shortcut-icon`, so that
  // one is skipped.
  const icons = ['https://images/grace.png?w=192&h=192', 'https://images/grace.png?w=180&h=180'];
  expect(shownIcons()).toEqual(icons);

  // The wrapper picks this up in its next render, but the icons wait until the key changes too.
  app = 'hope';
  await rerender('grace');
  expect(shownIcons()).toEqual(icons);
  await rerender('hope');
  expect(shownIcons()[0]).toMatch('hope');
});
