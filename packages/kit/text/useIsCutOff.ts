import { useState } from 'react';
import type { TextProps } from 'react-native';

/** Whether a text fills all the lines it may have. `measuring` goes to its text view. */
export function useIsCutOff(numberOfLines = 0, _isExpanded: boolean) {
  const [isCutOff, setCutOff] = useState(false);
  const onTextLayout: TextProps['onTextLayout'] = event =>
    setCutOff(numberOfLines > 0 && event.nativeEvent.lines.length >= numberOfLines);
  return { isCutOff, measuring: { onTextLayout } };
}
