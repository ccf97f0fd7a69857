import { useLayoutEffect, useRef, useState } from 'react';
import type { TextProps } from 'react-native';

/**
 * Whether there is more text than shows. Text and width can change, so it is measured after each
 * drawing and each change of size; an open text hides nothing and tells nothing.
 */
export function useIsCutOff({ numberOfLines = 0 }: TextProps, isExpanded: boolean) {
  const [isCutOff, setCutOff] = useState(false);
  const frame = useRef<any>(null);

  const measure = () => {
    if (isExpanded) return;
    const text: HTMLElement = frame.current.firstElementChild;
    // letters may reach out of tight lines; what is cut off is at least a line
    const reach = parseFloat(getComputedStyle(text).lineHeight) / 2 || 0;
    const isCutBelow = text.scrollHeight > text.clientHeight + reach;
    const isCutAtEnd = text.scrollWidth > text.clientWidth; // as a single line is
    setCutOff(numberOfLines > 0 && (isCutBelow || isCutAtEnd));
  };
  useLayoutEffect(measure);

  return { isCutOff, measuredFrame: { ref: frame, onLayout: measure } };
}
