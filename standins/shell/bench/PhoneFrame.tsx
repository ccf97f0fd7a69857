import { useSyncExternalStore } from 'react';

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
  /** called when the phone is ready and each time it is asked something */
  onChange: (shell: Shell) => void;
}

/** The phone in its true size, drawn smaller where the window leaves it less room. */
export function PhoneFrame({ address, onChange, size }: PhoneFrameProps) {
  const windowHeight = useSyncExternalStore(followWindow, () => innerHeight);
  const [width, height] = dimensions[size];
  const scale = Math.min(1, (windowHeight - 2 * space) / (height + 2 * rim));

  const follow = (phone: Window) => {
    const tell = () => phone.shell && onChange(phone.shell);
    phone.addEventListener('shellchange', tell);
    tell();
  };

  return (
    <div className="device" style={{ zoom: scale }}>
      <iframe
        key={address}
        src={address}
        title="Phone"
        width={width}
        height={height}
        onLoad={event => follow(event.currentTarget.contentWindow!)}
      />
    </div>
  );
}
