/*
 * Runs markup in a sandboxed iframe: `call` posts a function name and a text, the bridge script
 * invokes that global function, and what the page sends with `postToApp` reaches `onMessage`.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import type { HiddenPageHandle, HiddenPageProps } from './HiddenPage';

export type { HiddenPageHandle };

/** An iframe with an origin of its own, so that outside scripts can't read the tokens. */
export function HiddenPage({ ref, html, isShown, onMessage }: HiddenPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({
    // The sandbox gives the frame an opaque origin, which can't be named as a target.
    call: (name, text) => frame.current?.contentWindow?.postMessage({ name, text }, '*'),
  }));

  // Lets the listener be added once and still call the latest `onMessage`.
  const receive = useEffectEvent(onMessage);
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      // Other windows can post messages here, too.
      if (data && source && source === frame.current?.contentWindow) receive(data);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  return (
    <iframe
      ref={frame}
      hidden={!isShown}
      width={400}
      height={200}
      sandbox="allow-scripts"
      srcDoc={`${bridge}${html}`}
    />
  );
}

/**
 * Stands before the markup, whose scripts can then use `postToApp` at once.
 */
const bridge = `<script>
  const postToApp = message => parent.postMessage(message, '*');
  addEventListener('message', ({ source, data }) => {
    if (source === parent) window[data.name]?.(data.text);
  });
</script>`;
