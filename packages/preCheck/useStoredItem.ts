import { useEffect, useState } from 'react';

import { getStoredItem, setStoredItem } from '~/kit/storage';
import type { StoredKey } from '~/kit/storage/storedKeys';

/** A text on the device, and a function that replaces it. Undefined until it is read. */
export function useStoredItem(key?: StoredKey) {
  const [stored, setStored] = useState<{ key: StoredKey; value: string | null }>();

  useEffect(() => {
    if (!key) return;
    let isCurrent = true;
    void getStoredItem(key).then(value => isCurrent && setStored({ key, value }));
    return () => void (isCurrent = false);
  }, [key]);

  function store(value: string) {
    if (!key) return;
    setStored({ key, value });
    void setStoredItem(key, value);
  }
  return [stored?.key === key ? stored?.value : undefined, store] as const;
}
