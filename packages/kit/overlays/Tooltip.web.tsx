import { Suspense, useState } from 'react';

import { loadOnUse } from '../loadOnUse';
import type { TooltipProps } from './Tooltip';

const FloatingTooltip = loadOnUse(() => import('./FloatingTooltip'));

/**
 * Names its child while the mouse is over it or the keyboard has reached it. Rendered beside the
 * child, because a player that fills the screen hides the rest of the page.
 */
export function Tooltip({ children, ...tooltip }: TooltipProps) {
  const [child, setChild] = useState<HTMLElement>();
  const close = () => setChild(undefined);

  return (
    <>
      <div
        onPointerEnter={({ pointerType, currentTarget }) =>
          pointerType === 'mouse' && setChild(currentTarget)
        }
        onPointerLeave={close}
        onPointerDown={close}
        onFocus={({ target, currentTarget }) =>
          target.matches(':focus-visible') && setChild(currentTarget)
        }
        onBlur={close}
        style={childStyle}>
        {children}
      </div>
      {child && tooltip.label ? (
        <Suspense fallback={null}>
          <FloatingTooltip {...tooltip} child={child} close={close} />
        </Suspense>
      ) : null}
    </>
  );
}

const childStyle = { display: 'flex' } as const;
