/*
 * Shows the state of a printer and its labels purely from props, and hands changes straight to the
 * shell's printer. Labels are sized in points, of which CSS counts 72 to the inch, so a width of
 * 144 gives two inches.
 */
import type { PrintedLabel, PrinterState } from '../native/printers';
import type { Shell } from '../phone/start';
import { Choice } from './Choice';

/**
 * The `Record` type makes the compiler ask for a text here when `PrinterState` gains a value.
 */
const states: Record<PrinterState, string> = {
  on: 'Printer on',
  off: 'Off',
  slow: 'Slow',
  silent: 'Silent',
};

interface PrinterProps extends Pick<Shell, 'printer'> {
  state: PrinterState;
  labels: PrintedLabel[];
}

/** The printer beside a kiosk, and the labels that have come out, in the size of their paper. */
export const Printer = ({ printer, state, labels }: PrinterProps) => (
  <section className="printer" aria-label="Printer">
    <header>
      <Choice label="Printer" options={states} value={state} onChange={printer.setState} />
      {labels.length > 0 && <button onClick={printer.clear}>Take the labels</button>}
    </header>
    {labels.map(({ picture, text, width, height }) => (
      <img
        key={picture}
        src={picture}
        alt={text}
        style={{ width: `${width}pt`, height: `${height}pt` }}
      />
    ))}
  </section>
);
