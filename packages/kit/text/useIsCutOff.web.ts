import { useLayoutEffect, useRef, useState } from 'react';

/**
 * Whether there is more text than shows. Both the text and its width can change, so it is measured
 * after each drawing and each change of size; an open text hides nothing and tells nothing.
 */
export function useIsCutOff(numberOfLines = 0, isExpanded: boolean) {
  const [isCutOff, setCutOff] = useState(false);
  const element = useRef<any>(null);

  const measure = () => {
    const { scrollHeight, clientHeight } = element.current;
    if (!isExpanded) setCutOff(numberOfLines > 0 && scrollHeight > clientHeight);
  };
  useLayoutEffect(measure);

  return { isCutOff, measuring: { ref: element, onLayout: measure } };
}
