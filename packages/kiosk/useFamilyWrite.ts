import type { Change } from '~/auth/useWrite';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';

import { useExplain } from './useExplain';
import { useKioskWrite } from './useKioskWrite';
import { useVisit } from './useVisit';

/**
 * Sends what a family changes, as `useKioskWrite` does. Once they have left the page or dialog, the
 * result shows and opens nothing.
 */
export function useFamilyWrite<Name extends string>() {
  const { running, write } = useKioskWrite<Name>();
  const { showSnackbar } = useSnackbarContext();
  const { getSignal } = useVisit();
  const explain = useExplain();

  return {
    running,
    write<Body>(name: Name, { message, onDone, ...change }: Change<Body>) {
      const signal = getSignal();
      return write<Body>(name, {
        explain: response => (signal.aborted ? undefined : explain(response)),
        ...change,
        onDone(body) {
          if (signal.aborted) return;
          if (message) showSnackbar(message);
          onDone?.(body);
        },
      });
    },
  };
}
