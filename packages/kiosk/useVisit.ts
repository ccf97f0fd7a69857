import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef } from 'react';

import { wait } from '~/kit/utilities/wait';

/**
 * For what takes a while, such as a search. The signal is aborted by `cancel`, and when people leave the
 * page or dialog. After that, no late answer may show, set or open anything: the next family may be
 * there.
 */
export function useVisit() {
  const navigation = use(NavigationContext);
  const controller = useRef<AbortController>(undefined);

  useEffect(() => {
    const leave = () => controller.current?.abort();
    const stop = navigation?.addListener('blur', leave);
    return () => {
      stop?.();
      leave();
    };
  }, [navigation]);

  return {
    /** The same signal until it is aborted. */
    getSignal() {
      if (!controller.current || controller.current.signal.aborted)
        controller.current = new AbortController();
      return controller.current.signal;
    },
    cancel: () => controller.current?.abort(),
  };
}

const dialogMs = 400;

/** The time that a dialog needs to open or close. */
export const waitForDialog = () => wait(dialogMs);
