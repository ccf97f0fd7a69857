import settings from '#settings';

import { useEffect, useEffectEvent } from 'react';

import type { QrCameraProps } from '~/kit/scanner/QrCamera';

import { createStore } from '../store';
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
    <div className="camera">
      {code && (
        <img
          alt="QR code"
          src={`${settings.hosts.dev.images}/qr.png?u=${encodeURIComponent(code)}`}
        />
      )}
    </div>
  );
}
