import { useState } from 'react';
import type { TextInputProps } from 'react-native';

/**
 * Whether a field has the focus. Pass `focusHandlers` to its text area. They also call the given
 * `onFocus` and `onBlur`.
 */
export function useFocusMark({ onFocus, onBlur }: Pick<TextInputProps, 'onFocus' | 'onBlur'>) {
  const [isFocused, setFocused] = useState(false);
  const focusHandlers: Pick<TextInputProps, 'onFocus' | 'onBlur'> = {
    onFocus(event) {
      setFocused(true);
      onFocus?.(event);
    },
    onBlur(event) {
      onBlur?.(event);
      setFocused(false);
    },
  };
  return { isFocused, focusHandlers };
}
