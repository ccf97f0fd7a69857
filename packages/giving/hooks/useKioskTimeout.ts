import { useEffect, useEffectEvent } from 'react';

const idleMs = 120_000;

/** The page doesn't notice what donors type into the fields of the payment processor. */
const idleInIframeMs = 240_000;

const checkMs = 1000;

/** Calls back when nobody has used the page of a kiosk for a while. */
export function useKioskTimeout(isActive: boolean, onTimeout: () => void) {
  const end = useEffectEvent(onTimeout);
  useEffect(() => {
    if (!isActive) return;
    let lastUse = Date.now();
    const noteUse = () => (lastUse = Date.now());
    const uses = ['pointerdown', 'keydown', 'wheel'];
    for (const use of uses) window.addEventListener(use, noteUse, true);

    let isInIframe = false;
    const timer = setInterval(() => {
      const wasInIframe = isInIframe;
      isInIframe = document.activeElement?.tagName === 'IFRAME';
      if (wasInIframe && !isInIframe) noteUse(); // the donor has just finished typing there
      if (Date.now() - lastUse < (isInIframe ? idleInIframeMs : idleMs)) return;
      clearInterval(timer);
      end();
    }, checkMs);
    return () => {
      clearInterval(timer);
      for (const use of uses) window.removeEventListener(use, noteUse, true);
    };
  }, [isActive]);
}
