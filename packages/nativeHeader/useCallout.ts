import { useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import { getStoredItem, setStoredItem } from '~/kit/storage';
import type { StoredKey } from '~/kit/storage/storedKeys';

/** A hint that each device shows until the user has dismissed it once. */
export function useCallout(key: StoredKey) {
  const [dueKey, setDueKey] = useState<StoredKey>();
  const [calloutDimensions, setDimensions] = useState({ x: 0, y: 0 });

  useEffect(() => {
    let isCurrent = true;
    void getStoredItem(key).then(isSeen => {
      if (isCurrent) setDueKey(isSeen ? undefined : key);
    });
    return () => {
      isCurrent = false;
    };
  }, [key]);

  function dismissCallout() {
    setDueKey(undefined);
    void setStoredItem(key, 'true');
  }

  /** Places the callout below a part of a row. */
  function onLayout({ nativeEvent }: LayoutChangeEvent, verticalOffset = 0, horizontalOffset = 0) {
    const { x, y, height } = nativeEvent.layout;
    setDimensions({
      x: Math.round(x + horizontalOffset),
      y: Math.round(y + height) - verticalOffset,
    });
  }

  return { showCallout: dueKey === key, calloutDimensions, dismissCallout, onLayout };
}
