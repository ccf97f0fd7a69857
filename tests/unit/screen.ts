import { configure, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';

import '~/kit/i18n';
import { queryClient } from '~/kit/loading/queryClient';
import { RootWrapper } from '~/kit/RootWrapper';

// On the first run, jest compiles lazily loaded modules while a test waits for them.
configure({ asyncUtilTimeout: 10_000 });

// the next test starts with nothing loaded, and no timer keeps the process alive
afterEach(() => queryClient.clear());

/** Helpers to test screens. `screen.web.ts` has the same ones for browsers. */
export { act, renderHook, screen, waitFor, within } from '@testing-library/react-native';

/** Renders a screen inside the wrapper that every root has. */
export const show = async (element: ReactElement) =>
  void (await render(element, { wrapper: RootWrapper }));

/** Renders without the root wrapper, as another project may do. */
export const showAlone = async (element: ReactElement) => void (await render(element));

export const press = fireEvent.press;

/** Replaces the text of a field. */
export const type = fireEvent.changeText;

/** Sends a layout event with this size to every view that has `onLayout`. */
export async function giveSize(width: number, height: number) {
  const views = screen.container.queryAll(view => view.props.onLayout, { includeSelf: true });
  const event = { nativeEvent: { layout: { x: 0, y: 0, width, height } } };
  for (const view of views) await fireEvent(view, 'layout', event);
}
