import {
  act,
  configure,
  fireEvent,
  render,
  renderHook as renderHookNow,
} from '@testing-library/react';
import type { ReactElement } from 'react';

import '~/kit/i18n';
import { queryClient } from '~/kit/loading/queryClient';
import { RootWrapper } from '~/kit/RootWrapper';

configure({ asyncUtilTimeout: 10_000 });

// the next test starts with nothing loaded, and no timer keeps the process alive
afterEach(() => queryClient.clear());

export { act, screen, waitFor, within } from '@testing-library/react';

// a load can update the screen right after a render or an event: `act` waits for that, as on phones
export const show = (element: ReactElement) =>
  act(async () => void render(element, { wrapper: RootWrapper }));

export async function renderHook(...options: Parameters<typeof renderHookNow>) {
  let rendered: ReturnType<typeof renderHookNow>;
  await act(async () => void (rendered = renderHookNow(...options)));
  return {
    ...rendered!,
    rerender: (props?: unknown) => act(async () => rendered.rerender(props)),
  };
}

export const showAlone = async (element: ReactElement) => void render(element);

export const press = (element: Element) => act(async () => void fireEvent.click(element));

export const type = (field: Element, value: string) =>
  act(async () => void fireEvent.change(field, { target: { value } }));

export async function giveSize(width: number, height: number) {
  const event = { nativeEvent: { layout: { x: 0, y: 0, width, height } } };
  const views = document.querySelectorAll<HTMLElement & { __reactLayoutHandler?: any }>('*');
  await act(async () => views.forEach(view => view.__reactLayoutHandler?.(event)));
}
