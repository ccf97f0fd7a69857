import { type CSSProperties, useEffect, useEffectEvent } from 'react';

import settings from '#settings';

import type { QrCameraProps } from '~/kit/scanner/QrCamera';

import { createStore } from '../store';
import { readOtherPhone } from './otherPhone';
import { notifyWorkbench } from './workbench';

const store = createStore({ isOpen: false, code: '' });

function set(changes: Partial<ReturnType<typeof store.get>>) {
  store.set(changes);
  notifyWorkbench();
}

/** What the phone's camera sees. */
export const camera = {
  isOpen: () => store.get().isOpen,
  /** Holds a QR code with this text before the camera, until it closes. */
  hold: (code: string) => set({ code }),
  /** Holds the phone of another window before it. Resolves to whether that shows a QR code. */
  async holdPhone() {
    const code = await readOtherPhone();
    if (code) set({ code });
    return Boolean(code);
  },
};

/** How long a camera takes to find a code, in milliseconds. */
const focusTime = 700;

export function QrCamera({ onCode }: QrCameraProps) {
  const { code } = store.useState();
  const read = useEffectEvent(onCode);

  useEffect(() => {
    set({ isOpen: true });
    return () => set({ isOpen: false, code: '' });
  }, []);
  useEffect(() => {
    if (!code) return;
    const timer = setInterval(() => read(code), focusTime);
    return () => clearInterval(timer);
  }, [code]);

  return (
    <div style={view}>
      {code && (
        <img
          alt="QR code"
          style={{ width: '45%', maxWidth: '45vh', rotate: '-3deg' }}
          src={`${settings.hosts.dev.images}/qr.png?u=${encodeURIComponent(code)}`}
        />
      )}
    </div>
  );
}

/** A wall and a table. */
const view: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  background: 'linear-gradient(#8d99a6, #4c5663 60%, #6b5a48 60%, #4a3d30)',
};
