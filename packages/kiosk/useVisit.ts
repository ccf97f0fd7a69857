import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef } from 'react';

/**
 * For what takes a while, such as a search. `begin` returns a signal that is aborted when people leave
 * the page or dialog, when something else begins, and by `cancel`. After that, no late answer may
 * show, set or open anything: the next family may be there.
 */
export function useVisit() {
  const navigation = use(NavigationContext);
  const controller = useRef<AbortController>(undefined);
  const cancel = () => controller.current?.abort();

  useEffect(() => {
    const leave = () => controller.current?.abort();
    const stop = navigation?.addListener('blur', leave);
    return () => {
      stop?.();
      leave();
    };
  }, [navigation]);

  function begin() {
    cancel();
    controller.current = new AbortController();
    return controller.current.signal;
  }
  return { begin, cancel };
}

const dialogMs = 400;

/** The time that a dialog needs to open or close. */
export const waitForDialog = () => new Promise(resolve => setTimeout(resolve, dialogMs));
