import { configure, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';

import '~/kit/i18n';
import { RootWrapper } from '~/kit/RootWrapper';

// what loads when it is first used is compiled while the first test on a machine waits for it
configure({ asyncUtilTimeout: 10_000 });

/** What tests need to use a screen as a person does, the same on phones and in browsers. */
export { act, renderHook, screen, waitFor, within } from '@testing-library/react-native';

/** Shows a screen as the shell does, with all that stands around every root. */
export const show = async (element: ReactElement) =>
  void (await render(element, { wrapper: RootWrapper }));

/** Renders without the root wrapper, as another project may do. */
export const showAlone = async (element: ReactElement) => void (await render(element));

export const press = fireEvent.press;

/** Leaves this text in a field. */
export const type = fireEvent.changeText;

/** Tells every view that asks for its size that it has this one. */
export async function giveSize(width: number, height: number) {
  const views = screen.container.queryAll(view => view.props.onLayout, { includeSelf: true });
  const event = { nativeEvent: { layout: { x: 0, y: 0, width, height } } };
  for (const view of views) await fireEvent(view, 'layout', event);
}
