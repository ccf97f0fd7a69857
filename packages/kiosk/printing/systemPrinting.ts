import { Orientation, printAsync, selectPrinterAsync } from 'expo-print';

import type { KioskPrinter } from '../device/kioskSettings';
import type { Rectangle } from './combinePdfs';

/** What a printer is told about a batch of labels. */
export interface PrintOptions {
  printerURL: string;
  isLandscape: boolean;
  filePath: string;
  pageCount: number;
  /** In points, like all lengths. */
  paperRect: Rectangle;
  printableRect: Rectangle;
  /** After this length the printer cuts the paper. */
  cutLength: number;
}

/** The system's print service, which reaches printers at addresses such as "ipp://…". */
export interface SystemPrinting {
  print(options: PrintOptions): Promise<void>;
  /** Resolves with nothing if the user closes the dialog. */
  pick(): Promise<KioskPrinter | undefined>;
  /** Rejects if the printer doesn't answer. */
  check(url: string): Promise<string>;
}

/** The port on which such printers answer, unless their address has another one. */
const defaultPort = '631';

export const systemPrinting: SystemPrinting = {
  print: ({ filePath, printerURL, isLandscape }) =>
    printAsync({
      uri: filePath,
      printerUrl: printerURL,
      orientation: isLandscape ? Orientation.landscape : Orientation.portrait,
    }),

  async pick() {
    try {
      return await selectPrinterAsync();
    } catch (error) {
      if (/cancel/i.test((error as { code?: string }).code ?? '')) return undefined;
      throw error;
    }
  },

  /** The system can't tell whether a printer is there, so this asks the printer itself. */
  async check(url) {
    const { hostname, port, pathname } = new URL(url.replace(/^ipps?:/, 'http:'));
    await fetch(`http://${hostname}:${port || defaultPort}${pathname}`, { mode: 'no-cors' });
    return 'connected';
  },
};
