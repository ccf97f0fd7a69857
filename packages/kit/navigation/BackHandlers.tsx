import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { BackHandler, type NativeEventSubscription } from 'react-native';

import { addNativeListener } from '../nativeEvents';
import { ScreenId } from '../overlays/RootMessages';

type OnBack = () => boolean;

function createBackHandlers() {
  const subscriptions = new Map<OnBack, NativeEventSubscription>();
  const listen = (onBack: OnBack) =>
    subscriptions.set(onBack, BackHandler.addEventListener('hardwareBackPress', onBack));
  return {
    /** Adds a handler for Android's back button. Returns a function that removes it. */
    add(onBack: OnBack) {
      listen(onBack);
      return () => {
        subscriptions.get(onBack)?.remove();
        subscriptions.delete(onBack);
      };
    },
    /** Makes them the newest ones. Among themselves they keep their order. */
    moveToFront() {
      for (const [onBack, subscription] of subscriptions) {
        subscription.remove();
        listen(onBack);
      }
    },
  };
}

/** The handlers of a root for Android's back button. */
export const BackHandlers = createContext(createBackHandlers());

/**
 * All roots share one list of handlers, and Android asks the newest first. The shell may keep the tabs
 * that it hides, so the root in front moves its handlers before theirs. None is ever switched off: a
 * shell that doesn't report the focus keeps the plain order.
 */
export function BackHandlersProvider({ children }: { children: ReactNode }) {
  const componentId = useContext(ScreenId);
  const [handlers] = useState(createBackHandlers);
  useEffect(
    () =>
      addNativeListener('Focus', event => {
        if (componentId && event.focused && event.componentId === componentId) {
          handlers.moveToFront();
        }
      }),
    [componentId, handlers],
  );
  return <BackHandlers value={handlers}>{children}</BackHandlers>;
}
