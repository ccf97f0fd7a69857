import { askShell } from '~/kit/askShell';
import type { PrinterConnection } from '~/kit/PlatformBridge';

import { systemPrinting } from './systemPrinting';

export const isSystemPrinter = (url: string) => url.startsWith('ipp');

/** How the shell reaches a label printer: an IP address has dots, a serial number has none. */
export const connectionOf = (url: string): PrinterConnection =>
  url.includes('.') ? 'wifi' : 'bluetooth';

/** Resolves with the status of a printer: "connected", "offline", or what else the printer says. */
export async function checkConnection(url: string): Promise<string> {
  try {
    const status = isSystemPrinter(url)
      ? await systemPrinting.check(url)
      : await askShell<string>('', (shell, resolve) =>
          shell.checkPrinterStatus(connectionOf(url), url, resolve),
        );
    return status || 'offline';
  } catch {
    return 'offline';
  }
}
