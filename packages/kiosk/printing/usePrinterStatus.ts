import { useEffect, useState } from 'react';

import { within } from '~/kit/utilities/within';

import type { KioskPrinter } from '../device/kioskSettings';
import { checkConnection } from './checkConnection';
import { PrintQueue } from './PrintQueue';

const everyMs = 15_000;
/** After this time a printer without an answer counts as offline. */
const patienceMs = 5000;
/** After this time the check is given up: labels wait for its end. */
const timeoutMs = 60_000;

/** Checks the printer every 15 seconds, but not while it prints. */
export function usePrinterStatus(printer?: KioskPrinter) {
  const url = printer?.url;
  const [known, setKnown] = useState<{ url: string; status: string }>();

  useEffect(() => {
    if (!url) return;
    let isOver = false;
    let next: ReturnType<typeof setTimeout>;
    const show = (status: string) => !isOver && setKnown({ url, status });

    async function check(url: string) {
      if (!PrintQueue.isPrinting) {
        PrintQueue.isCheckingPrinterStatus = true;
        const slow = setTimeout(show, patienceMs, 'offline');
        const status = await within(timeoutMs, checkConnection(url));
        clearTimeout(slow);
        if (isOver) return;
        PrintQueue.isCheckingPrinterStatus = false;
        show(status ?? 'offline');
      }
      if (!isOver) next = setTimeout(check, everyMs, url);
    }

    void check(url);
    return () => {
      isOver = true;
      clearTimeout(next);
      PrintQueue.isCheckingPrinterStatus = false;
    };
  }, [url]);

  return known && known.url === url ? known.status : undefined;
}
