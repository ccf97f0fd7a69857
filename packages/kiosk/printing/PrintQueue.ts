import { logError } from '~/kit/crashReporter';
import { printToBrotherPrinter, setLabelFilePath } from '~/kit/NativeHelpers';
import { within } from '~/kit/utilities/within';

import type { LabelSizeId } from '../device/kioskSettings';
import { connectionOf, isSystemPrinter } from './checkConnection';
import { combinePdfs } from './combinePdfs';
import { createPdf, type PdfOptions } from './createPdf';
import { type PrintOptions, systemPrinting } from './systemPrinting';

/** One label. */
export interface LabelPrintJob {
  html: string;
  /** The `url` of the kiosk's printer. */
  printerURL: string;
  isLandscape: boolean;
  labelId: LabelSizeId;
  pdfOptions: PdfOptions;
}

/** The labels of a family are added together, and come out as one document. */
const gatheringMs = 500;
const checkingMs = 5000;
/** After this time even a long batch is printed. A printer that is silent for so long is given up. */
const timeoutMs = 120_000;

/** The labels of the whole app. Labels and checks of the printer must not meet: it answers only one. */
export const PrintQueue = {
  queue: [] as LabelPrintJob[],
  isPrinting: false,
  isCheckingPrinterStatus: false,

  addJob(job: LabelPrintJob) {
    PrintQueue.queue.push(job);
    setTimeout(PrintQueue.printNext, gatheringMs);
  },

  /** Prints all labels that wait. If that fails, the crash reporter is told, and they are dropped. */
  async printNext(): Promise<void> {
    if (PrintQueue.isPrinting || !PrintQueue.queue.length) return;
    if (PrintQueue.isCheckingPrinterStatus) {
      setTimeout(PrintQueue.printNext, checkingMs);
      return;
    }
    PrintQueue.isPrinting = true;
    const jobs = PrintQueue.queue;
    PrintQueue.queue = [];
    await printBatch(jobs);
    PrintQueue.isPrinting = false;
    return PrintQueue.printNext();
  },
};

async function printBatch(jobs: LabelPrintJob[]) {
  let options: PrintOptions | undefined;
  try {
    const isDone = await within(
      timeoutMs,
      createDocument(jobs)
        .then(document => print((options = document), jobs[0].labelId))
        .then(() => true),
    );
    if (!isDone) throw new Error('The printer has not answered.');
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    logError(new Error(`Error while printing check-in labels: ${reason}`), { extra: { options } });
  }
}

async function createDocument(jobs: LabelPrintJob[]): Promise<PrintOptions> {
  const [{ printerURL, isLandscape }] = jobs;
  const paths = [];
  for (const { html, pdfOptions } of jobs) paths.push(await createPdf(html, pdfOptions));
  const { combinedPath: filePath, ...pages } = await combinePdfs(paths);
  const { width, height } = pages.paperRect;
  return { printerURL, isLandscape, filePath, ...pages, cutLength: isLandscape ? width : height };
}

function print(options: PrintOptions, labelId: LabelSizeId): Promise<unknown> {
  const { filePath, printerURL } = options;
  // the shell opens a path, the system's print service an address
  const path = filePath.replace(/^file:\/\//, '');
  setLabelFilePath(path);
  if (isSystemPrinter(printerURL)) return systemPrinting.print(options);
  return printToBrotherPrinter(path, connectionOf(printerURL), printerURL, labelId);
}
