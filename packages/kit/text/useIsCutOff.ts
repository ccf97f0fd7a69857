import { useState } from 'react';
import type { TextProps } from 'react-native';

type Limited = Pick<TextProps, 'numberOfLines' | 'onTextLayout'>;

/**
 * Whether a text fills all of its `numberOfLines`. Pass `measuredText` to the text, and
 * `measuredFrame` to the view around it.
 */
export function useIsCutOff({ numberOfLines = 0, onTextLayout }: Limited, _isExpanded: boolean) {
  const [isCutOff, setCutOff] = useState(false);
  const measuredText: Limited = {
    onTextLayout(event) {
      setCutOff(numberOfLines > 0 && event.nativeEvent.lines.length >= numberOfLines);
      onTextLayout?.(event);
    },
  };
  return { isCutOff, measuredText, measuredFrame: {} };
}
