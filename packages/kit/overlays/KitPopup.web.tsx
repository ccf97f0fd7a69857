import { type KeyboardEvent, Suspense, useId, useState } from 'react';

import { loadOnUse } from '../loadOnUse';
import type { KitPopupProps } from './KitPopup';

const FloatingPopup = loadOnUse(() => import('./FloatingPopup'));

/**
 * Shows `content` beside the children, until the user leaves it or clicks elsewhere. The scripts for it
 * load when the mouse or the focus first reaches the children.
 */
export function KitPopup({
  children,
  triggerType = 'hover',
  isOpen,
  setIsOpen,
  'aria-label': label,
  ...popup
}: KitPopupProps) {
  const [ownIsOpen, setOwnIsOpen] = useState(false);
  const [isPressed, setPressed] = useState(false);
  const [isReached, setReached] = useState(false);
  const [trigger, setTrigger] = useState<HTMLElement | null>(null);
  const id = useId();
  const open = isOpen ?? ownIsOpen;
  const opensWithMouse = triggerType === 'hover';

  function change(next: boolean) {
    setOwnIsOpen(next);
    if (next) return;
    setPressed(false);
    setIsOpen?.(false);
  }

  function press() {
    const next = opensWithMouse || !open;
    change(next);
    setPressed(next);
  }

  function pressWithKey(event: KeyboardEvent) {
    // Space must be up again before the popup takes the focus, or it would press a button there
    const isPress = event.key === (event.type === 'keydown' ? 'Enter' : ' ');
    if (event.key === 'Enter' || event.key === ' ') event.preventDefault();
    if (isPress) press();
  }

  return (
    <>
      <div
        ref={setTrigger}
        id={`${id}-trigger`}
        className="button"
        role="button"
        tabIndex={0}
        aria-label={label}
        aria-haspopup="dialog"
        aria-expanded={open}
        aria-controls={open ? id : undefined}
        style={triggerStyle}
        onPointerEnter={() => setReached(true)}
        onFocus={() => setReached(true)}
        onClick={press}
        onKeyDown={pressWithKey}
        onKeyUp={pressWithKey}>
        {children}
      </div>
      {trigger && (isReached || open) && (
        <Suspense fallback={null}>
          <FloatingPopup
            {...popup}
            id={id}
            trigger={trigger}
            open={open}
            change={change}
            followsMouse={opensWithMouse && !isPressed}
            takesFocus={!opensWithMouse}
          />
        </Suspense>
      )}
    </>
  );
}

const triggerStyle = {
  display: 'inline-block',
  padding: 0,
  border: 'none',
  background: 'transparent',
  cursor: 'pointer',
} as const;
