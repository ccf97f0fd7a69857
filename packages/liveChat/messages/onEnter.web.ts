import type { KeyboardEvent } from 'react';

/** Lets the keyboard reach a message. The arrow keys of `MessageList` move the focus to it. */
export const onEnter = (act: () => void) => ({
  tabIndex: -1 as const,
  'aria-haspopup': 'menu' as const,
  onKeyDownCapture({ key, target, currentTarget }: KeyboardEvent) {
    if (key === 'Enter' && target === currentTarget) act();
  },
});
