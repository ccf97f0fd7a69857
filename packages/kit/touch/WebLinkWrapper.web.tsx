import { cloneElement, type MouseEvent } from 'react';

import type { WebLinkWrapperProps } from './WebLinkWrapper';

/**
 * Turns its child into a real link: people can copy its address and open it in a new tab. A plain
 * click still calls the child's `onPress`, which opens the page without a reload.
 */
export const WebLinkWrapper = ({ href, children }: WebLinkWrapperProps) =>
  href ? (
    <div style={noBox} onClickCapture={clicked}>
      {cloneElement(children, { href })}
    </div>
  ) : (
    children
  );

function clicked(event: MouseEvent) {
  const opensNewTab = event.ctrlKey || event.metaKey || event.shiftKey;
  if (opensNewTab) event.stopPropagation();
  else event.preventDefault();
}

const noBox = { display: 'contents' } as const;
