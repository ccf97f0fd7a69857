import { renderHook } from '#test';

import { type ContainerSize, useContainerWidth } from './KitContainer';

test.each<[number, ContainerSize, object]>([
  [390, 's', { width: 354, padding: 18, isMaxWidthActive: false }],
  [390, 'l', { width: 354, padding: 18, isMaxWidthActive: false }],
  [516, 's', { width: 480, isMaxWidthActive: true }],
  [1280, 'm', { width: 720, maxWidth: 720, isMaxWidthActive: true }],
  [1280, 'l', { width: 1184, padding: 48, isMaxWidthActive: false }],
])(
  'measures of the column in a window of %d points, for size %s',
  async (window, size, measures) => {
    const { result } = await renderHook(() => useContainerWidth(window, size));
    expect(result.current).toMatchObject(measures);
  },
);
