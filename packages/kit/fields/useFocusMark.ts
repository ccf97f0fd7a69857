import { useState } from 'react';
import type { TextInputProps } from 'react-native';

/** Whether a field has the focus. `marking` goes to its text area, which still tells the screen. */
export function useFocusMark({ onFocus, onBlur }: Pick<TextInputProps, 'onFocus' | 'onBlur'>) {
  const [isFocused, setFocused] = useState(false);
  const marking: Pick<TextInputProps, 'onFocus' | 'onBlur'> = {
    onFocus(event) {
      setFocused(true);
      onFocus?.(event);
    },
    onBlur(event) {
      onBlur?.(event);
      setFocused(false);
    },
  };
  return { isFocused, marking };
}
