import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { dismissHostedModal } from '~/kit/NativeHelpers';

/** The shell lays a prompt over whatever people look at, and nothing can be pressed meanwhile. */
const patienceMs = 5000;

/** The frame around a prompt that nobody asked for: one that can't come up soon goes. */
export function UnaskedPrompt({ children, ...props }: LaunchProps) {
  const [hasStarted, setStarted] = useState(false);
  useEffect(() => {
    if (hasStarted) return;
    const timer = setTimeout(dismissHostedModal, patienceMs);
    return () => clearTimeout(timer);
  }, [hasStarted]);
  return (
    <ApplicationContextProvider {...props}>
      <Started onStart={() => setStarted(true)}>{children}</Started>
    </ApplicationContextProvider>
  );
}

function Started({ onStart, children }: { onStart(): void; children: ReactNode }) {
  const tell = useEffectEvent(onStart);
  useEffect(() => tell(), []);
  return children;
}
