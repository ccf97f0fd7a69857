import type { measureDownload } from './download.ts';

interface Values {
  keld: number;
  bare?: number;
}

interface Limits {
  unit?: string;
  /** How many times the value of the bare page is good. */
  ratio?: number;
  /** How much more is good, too. Two pages with a few late frames each are equally smooth. */
  more?: number;
  /** Which value is good, where the bare page says little. */
  most?: number;
}

const packageLists: string[] = [];
const tooMuch: string[] = [];

const print = (what: string, ...values: string[]) =>
  console.log(what.padEnd(48) + values.map(value => value.padStart(10)).join(''));

export const printHeader = () => print('', 'Keld', 'bare', 'ratio', 'limit', '');

/** Prints a measurement, and whether it is within its limit. A late frame took over 20 ms. */
export function printRow(
  what: string,
  { keld, bare }: Values,
  { unit = '', ratio, more = 0, most }: Limits,
) {
  const show = (value?: number) =>
    value === undefined ? '–' : `${Math.round(value)} ${unit}`.trim();
  const limit = most ?? (ratio && bare !== undefined ? ratio * bare + more : undefined);
  const isGood = limit === undefined || keld <= limit;
  if (!isGood) tooMuch.push(what);
  const verdict = isGood ? 'good' : 'TOO MUCH';
  const limitText = (ratio?.toFixed(2) ?? '–') + (more ? ` + ${more}` : '');
  print(
    what,
    ...[show(keld), show(bare), bare ? (keld / bare).toFixed(2) : '–'],
    ...[most ? show(most) : limitText, limit === undefined ? '' : verdict],
  );
}

/** Keeps the list of the largest packages for the end. */
export function printPackages(what: string, { packages }: ReturnType<typeof measureDownload>) {
  const lines = packages
    .slice(0, 10)
    .map(({ name, size }) => `${Math.round(size / 1000)} KB  ${name}`);
  packageLists.push(
    `\nThe ten largest packages of ${what}:`,
    ...lines.map(line => line.padStart(2)),
  );
}

export function printSummary() {
  console.log(packageLists.join('\n'));
  console.log(tooMuch.length ? `\nToo much: ${tooMuch.join('; ')}.` : '\nAll within their limits.');
}
