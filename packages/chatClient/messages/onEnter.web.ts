import type { KeyboardEvent } from 'react';

/**
 * Lets the keyboard reach a message: the arrow keys of `MessageList` move the focus to it. Enter then
 * does what a long press does.
 */
export const onEnter = (act?: () => void) => ({
  tabIndex: -1 as const,
  dataSet: { message: true },
  ...(act && {
    'aria-haspopup': 'menu' as const,
    onKeyDownCapture({ key, target, currentTarget }: KeyboardEvent) {
      if (key === 'Enter' && target === currentTarget) act();
    },
  }),
});
