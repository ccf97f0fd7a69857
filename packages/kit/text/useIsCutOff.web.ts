import { useLayoutEffect, useRef, useState } from 'react';
import type { TextProps } from 'react-native';

/**
 * Whether a text is cut off. Text and width can change, so it is measured after each render and
 * each change of size. An expanded text can't be measured: the last result stays.
 */
export function useIsCutOff({ numberOfLines = 0 }: TextProps, isExpanded: boolean) {
  const [isCutOff, setCutOff] = useState(false);
  const frame = useRef<any>(null);

  const measure = () => {
    if (isExpanded) return;
    const text: HTMLElement = frame.current.firstElementChild;
    // letters can exceed a small line height; text that is cut off exceeds it by a whole line
    const tolerance = parseFloat(getComputedStyle(text).lineHeight) / 2 || 0;
    const isCutBelow = text.scrollHeight > text.clientHeight + tolerance;
    const isCutAtEnd = text.scrollWidth > text.clientWidth; // for a single line
    setCutOff(numberOfLines > 0 && (isCutBelow || isCutAtEnd));
  };
  useLayoutEffect(measure);

  return { isCutOff, measuredFrame: { ref: frame, onLayout: measure } };
}
