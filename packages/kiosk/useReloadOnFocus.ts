import { useIsFocused } from '@react-navigation/native';

import { useOnChange } from '~/kit/hooks/useOnChange';
import type { Load } from '~/kit/loading/useShownLoad';

/** Loads again when people return to the page. */
export function useReloadOnFocus(load: Load<unknown>) {
  const isFocused = useIsFocused();
  useOnChange(isFocused, () => isFocused && load.reload());
}
