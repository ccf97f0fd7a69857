import { useSyncExternalStore } from 'react';

import type { Orientation } from '../native/turning';
import type { Shell } from '../phone/start';

const dimensions = {
  Small: [360, 640],
  Phone: [393, 852],
  Tablet: [820, 1180],
} as const;

export type Size = keyof typeof dimensions;

export const sizes: Record<Size, string> = { Small: 'Small', Phone: 'Phone', Tablet: 'Tablet' };

const followWindow = (onChange: () => void) => {
  addEventListener('resize', onChange);
  return () => removeEventListener('resize', onChange);
};

/** The phone's rim, and the free space around it. */
const rim = 12;
const space = 12;

interface PhoneFrameProps {
  address: string;
  size: Size;
  orientation: Orientation;
  /** Called when the phone is ready, and after each call of its bridge. */
  onChange: (shell: Shell) => void;
}

/** The phone in its real size, or smaller if the window isn't high enough. */
export function PhoneFrame({ address, onChange, orientation, size }: PhoneFrameProps) {
  const windowHeight = useSyncExternalStore(followWindow, () => innerHeight);
  const [short, long] = dimensions[size];
  const [width, height] = orientation === 'portrait' ? [short, long] : [long, short];
  // turning the phone doesn't enlarge it
  const scale = Math.min(1, (windowHeight - 2 * space) / (long + 2 * rim));

  const listenTo = (phone: Window) => {
    const notify = () => phone.shell && onChange(phone.shell);
    phone.addEventListener('shellchange', notify);
    notify();
  };

  return (
    <div className="device" style={{ zoom: scale }}>
      <iframe
        key={address}
        src={address}
        title="Phone"
        width={width}
        height={height}
        onLoad={event => listenTo(event.currentTarget.contentWindow!)}
      />
    </div>
  );
}
