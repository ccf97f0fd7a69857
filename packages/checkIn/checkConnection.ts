import { askShell } from '~/kit/askShell';
import type { PrinterConnection } from '~/kit/PlatformBridge';

export const isSystemPrinter = (url: string) => url.startsWith('ipp');

/** How the shell reaches a label printer: an IP address has dots, a serial number has none. */
export const connectionOf = (url: string): PrinterConnection =>
  url.includes('.') ? 'wifi' : 'bluetooth';

/** The port on which printers of the system answer, unless their address has another one. */
const defaultPort = '631';

/** The system can't tell whether a printer is there, so this asks the printer itself. */
async function checkSystemPrinter(url: string) {
  const { hostname, port, pathname } = new URL(url.replace(/^ipps?:/, 'http:'));
  await fetch(`http://${hostname}:${port || defaultPort}${pathname}`, { mode: 'no-cors' });
  return 'connected';
}

/** Resolves with the status of a printer: "connected", "offline", or what else the printer says. */
export async function checkConnection(url: string): Promise<string> {
  try {
    const status = isSystemPrinter(url)
      ? await checkSystemPrinter(url)
      : await askShell<string>('', (shell, resolve) =>
          shell.checkPrinterStatus(connectionOf(url), url, resolve),
        );
    return status || 'offline';
  } catch {
    return 'offline';
  }
}
