import { useEffect, useState } from 'react';

/** A part of the page that takes longer appears later, when the page is already open. */
const timeoutMs = 5000;

/** Whether the loader covers a page: until its record and all parts are there, but not for long. */
export function useLoaderUntilReady(hasRecord: boolean, arePartsReady: boolean) {
  const [hasOpened, setOpened] = useState(false);
  const isOpen = hasRecord && (hasOpened || arePartsReady);
  if (isOpen && !hasOpened) setOpened(true);

  useEffect(() => {
    if (!hasRecord || hasOpened) return;
    const timer = setTimeout(setOpened, timeoutMs, true);
    return () => clearTimeout(timer);
  }, [hasRecord, hasOpened]);

  return !isOpen;
}
