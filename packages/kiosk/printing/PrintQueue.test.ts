/*
 * Runs the real PrintQueue with fake timers, while the printers, the PDF functions and the crash
 * reporter are mocks. Jobs added with add wait for the queue's timers, which pass moves on, and
 * the calls of the mocks then show what was printed, where and in which batch. All tests share the
 * one queue, and beforeEach doesn't empty it, so each test must let its jobs end.
 */
import { logError } from '~/kit/crashReporter';
import { printToBrotherPrinter, setLabelFilePath } from '~/kit/NativeHelpers';

import { getLabelPrintOptions } from '../labels/labelPages';
import { createPdf } from './createPdf';
import { PrintQueue } from './PrintQueue';
import { systemPrinting } from './systemPrinting';

jest.mock('~/kit/crashReporter', () => ({ logError: jest.fn() }));
jest.mock('~/kit/NativeHelpers', () => ({
  printToBrotherPrinter: jest.fn(),
  setLabelFilePath: jest.fn(),
}));
jest.mock('./systemPrinting', () => ({ systemPrinting: { print: jest.fn() } }));
jest.mock('./createPdf', () => ({ createPdf: jest.fn() }));
// The joined path names its parts, so a test can read from it which labels were in a batch: a, b
// and c become "a+b+c".
jest.mock('./combinePdfs', () => ({
  async combinePdfs(paths: string[]) {
    const paperRect = { x: 0, y: 0, width: 283.5, height: 175.77 };
    return {
      combinedPath: `file:///labels/${paths.join('+')}`,
      pageCount: paths.length,
      paperRect,
    };
  },
}));

const print = jest.mocked(printToBrotherPrinter);
/**
 * The async variant also lets promises settle between timers, which the awaits in the queue need.
 */
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const add = (html: string, printerURL = '192.168.1.20') =>
  PrintQueue.addJob({ printerURL, ...getLabelPrintOptions('DK-2205', html) });

beforeEach(() => {
  jest.useFakeTimers();
  print.mockReset().mockResolvedValue('printed');
  jest.mocked(logError).mockReset();
  // The HTML serves as the path of its PDF, which keeps the expected paths short.
  jest.mocked(createPdf).mockImplementation(async html => html);
});
afterEach(() => jest.useRealTimers());

test('labels that are added together are printed as one document, later ones after it', async () => {
  // The first print stays open until finish is called. The timer of "d" fires meanwhile and
  // returns without printing; the queue takes "d" up by itself once the first batch is done.
  let finish = () => {};
  print.mockReturnValueOnce(new Promise(resolve => (finish = () => resolve('printed'))));
  ['a', 'b', 'c'].forEach(html => add(html));
  await pass(1);
  add('d');
  await pass(1);
  expect(print.mock.calls).toEqual([['/labels/a+b+c', 'wifi', '192.168.1.20', 'DK-2205']]);
  finish();
  // No time has to pass here, only promises have to settle.
  await pass(0);
  expect(print.mock.calls[1][0]).toBe('/labels/d');
  expect(jest.mocked(setLabelFilePath).mock.calls).toEqual([['/labels/a+b+c'], ['/labels/d']]);
});

// An address that starts with "ipp" goes to the system's printing. Of the others, one with a dot
// means wifi and one without means bluetooth.
test('the address of the printer says how it is reached', async () => {
  add('a', 'BLUE-0002');
  await pass(1);
  expect(print.mock.calls[0][1]).toBe('bluetooth');
  add('b', 'ipp://printer.local');
  await pass(1);
  expect(jest.mocked(systemPrinting.print).mock.calls[0][0]).toMatchObject({
    printerURL: 'ipp://printer.local',
    filePath: 'file:///labels/b',
    pageCount: 1,
    cutLength: 283.5,
  });
});

// The queue first looks after 0.5 s, finds the check running and looks again 5 s later, at 5.5 s.
// So nothing is printed at 4 s, though the check ends then, and the label is out by 6 s.
test('labels wait for the end of a printer check', async () => {
  PrintQueue.isCheckingPrinterStatus = true;
  add('a');
  await pass(4);
  PrintQueue.isCheckingPrinterStatus = false;
  expect(print).not.toHaveBeenCalled();
  await pass(2);
  expect(print).toHaveBeenCalledTimes(1);
});

// The number is the time in seconds until the failure is reported. A silent printer is given up
// 120 s after the gathering time of 0.5 s, so 121 is enough.
test.each<[string, () => void, number]>([
  ['a failure', () => print.mockRejectedValueOnce(new Error('No paper')), 1],
  ['a printer that never answers', () => print.mockReturnValueOnce(new Promise(() => {})), 121],
  ['a label without a PDF', () => jest.mocked(createPdf).mockRejectedValueOnce('broken'), 1],
])('%s is reported, and does not hold back later labels', async (_, fail, seconds) => {
  fail();
  add('a');
  await pass(seconds);
  add('b');
  await pass(1);
  expect(print.mock.calls.at(-1)?.[0]).toBe('/labels/b');
  const [[error]] = jest.mocked(logError).mock.calls as [[Error]];
  expect(error.message).toMatch(/^Error while printing check-in labels: ./);
});
