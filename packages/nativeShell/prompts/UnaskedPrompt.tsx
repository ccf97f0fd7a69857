import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { dismissHostedModal } from '~/kit/NativeHelpers';

/** Short, because the prompt covers the app, so the user can't press anything until it closes. */
const timeoutMs = 5000;

/** Wraps a prompt that the user has not asked for, and closes it when it can't load in time. */
export function UnaskedPrompt({ children, ...props }: LaunchProps) {
  const [hasStarted, setStarted] = useState(false);
  useEffect(() => {
    if (hasStarted) return;
    const timer = setTimeout(dismissHostedModal, timeoutMs);
    return () => clearTimeout(timer);
  }, [hasStarted]);
  return (
    <ApplicationContextProvider {...props}>
      <NotifyOnMount onMount={() => setStarted(true)}>{children}</NotifyOnMount>
    </ApplicationContextProvider>
  );
}

function NotifyOnMount({ onMount, children }: { onMount(): void; children: ReactNode }) {
  const notifyMount = useEffectEvent(onMount);
  useEffect(() => notifyMount(), []);
  return children;
}
