/*
 * Checks that useThanks stays silent while the document is hidden, and calls back once when it
 * becomes visible. The page is hidden in a layout effect, because React runs those before the
 * ordinary effect in which useThanks looks at the state.
 */
import { type ReactNode, useLayoutEffect } from 'react';

import { act, renderHook } from '#test';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { useThanks } from './useThanks';

const Shell = (props: { children: ReactNode }) => (
  <ShellContextProvider shellData={defaultShellData}>{props.children}</ShellContextProvider>
);

/**
 * The browser's own property is read-only, so the document gets one that hides it. It is
 * configurable because the second call must define it again.
 */
function setVisibility(value: DocumentVisibilityState) {
  Object.defineProperty(document, 'visibilityState', { value, configurable: true });
  document.dispatchEvent(new Event('visibilitychange'));
}

test('donors who change the tab just before the thanks appear see them when they return', async () => {
  const onSeen = jest.fn();
  const useThanksTooLate = () => {
    useLayoutEffect(() => setVisibility('hidden'), []);
    useThanks(onSeen);
  };
  await renderHook(useThanksTooLate, { wrapper: Shell });
  expect(onSeen).not.toHaveBeenCalled();
  await act(async () => setVisibility('visible'));
  expect(onSeen).toHaveBeenCalledTimes(1);
});
