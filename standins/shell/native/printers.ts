import { PDFDict, PDFDocument, PDFHexString, PDFName, type PDFRawStream } from '@cantoo/pdf-lib';

import type { SystemPrinting } from '~/kiosk/printing/systemPrinting';
import type { BrotherPrinter } from '~/kit/PlatformBridge';

import { createStore } from '../store';
import { notifyWorkbench } from './workbench';

/** The label printers that a search finds. */
export const printers: BrotherPrinter[] = [
  {
    model: 'QL-820NWB',
    type: 'wifi',
    location: 'Kids’ entrance',
    ipaddress: '192.168.1.20',
    serialNumber: 'WIFI-0001',
  },
  {
    model: 'QL-820NWB',
    type: 'bluetooth',
    location: '',
    ipaddress: '',
    serialNumber: 'BLUE-0002',
  },
];

/** The printer that the system's own dialog finds. */
const systemPrinter = { name: 'Label printer', url: 'ipps://label-printer.local:631/ipp/print' };

/** A label that has come out. */
export interface PrintedLabel {
  picture: string;
  text: string;
  /** In points. */
  width: number;
  height: number;
}

/** A "silent" printer is there, but never answers. */
export type PrinterState = 'on' | 'off' | 'slow' | 'silent';

const store = createStore({ state: 'on' as PrinterState, labels: [] as PrintedLabel[] });

function set(changes: Partial<ReturnType<typeof store.get>>) {
  store.set(changes);
  notifyWorkbench();
}

/** The printer beside the phone. It stands for all of them. */
export const printer = {
  getState: () => store.get().state,
  setState: (state: PrinterState) => set({ state }),
  /** The labels that have come out, oldest first. */
  getLabels: () => store.get().labels,
  clear: () => set({ labels: [] }),
};

const slowMs = 8000;

/** Answers like a printer in the current state. */
async function reach(isFound: boolean) {
  const { state } = store.get();
  if (state === 'silent') await new Promise(() => {});
  if (state === 'slow') await new Promise(resolve => setTimeout(resolve, slowMs));
  if (state === 'off' || !isFound) throw new Error('The printer is not connected.');
}

const isFound = (address: string) =>
  printers.some(({ ipaddress, serialNumber }) => address === ipaddress || address === serialNumber);

export const checkPrinter = (address: string) =>
  reach(isFound(address)).then(
    () => 'connected',
    () => 'offline',
  );

export async function print(address: string, pdfFile: string) {
  await reach(isFound(address));
  set({ labels: [...store.get().labels, ...(await readLabels(pdfFile))] });
  return 'printed';
}

/** The print service of the phone's system. */
export const systemPrinting: SystemPrinting = {
  pick: async () => systemPrinter,
  async check(url) {
    await reach(url === systemPrinter.url);
    return 'connected';
  },
  async print({ printerURL, filePath }) {
    await reach(printerURL === systemPrinter.url);
    set({ labels: [...store.get().labels, ...(await readLabels(filePath))] });
  },
};

/** Browsers make PDFs whose pages are pictures with a description. */
async function readLabels(pdfFile: string): Promise<PrintedLabel[]> {
  const pdf = await PDFDocument.load(await (await fetch(pdfFile)).arrayBuffer());
  return pdf.getPages().map(page => {
    const pictures = page.node.Resources()!.lookup(PDFName.of('XObject'), PDFDict);
    const { contents } = pictures.lookup(pictures.keys()[0]) as PDFRawStream;
    return {
      ...page.getSize(),
      text: page.node.lookup(PDFName.of('Alt'), PDFHexString).decodeText(),
      picture: URL.createObjectURL(new Blob([new Uint8Array(contents)], { type: 'image/jpeg' })),
    };
  });
}
