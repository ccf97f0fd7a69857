import { addedText, deleteDigitBefore, digitsOf } from './textChanges';

/** How a locale writes amounts of a currency. */
export interface AmountFormat {
  /** separates thousands */
  group: string;
  /** separates decimals */
  point: string;
  /** how many digits may follow the point */
  decimals: number;
}

/** The format of amounts in the props of `KitAmountInput`. */
export const plainFormat: AmountFormat = { group: ',', point: '.', decimals: 2 };

export function getAmountFormat(locale: string, currency: string): AmountFormat {
  const money = new Intl.NumberFormat(locale, { style: 'currency', currency }).resolvedOptions();
  const signs = new Intl.NumberFormat(locale).format(12345.6).match(/12(\D+)345(\D)6/);
  return {
    group: signs?.[1] ?? ',',
    point: signs?.[2] ?? '.',
    decimals: money.maximumFractionDigits ?? 2,
  };
}

/** Formats an amount such as "1234.5". Keeps the number of decimals. */
export function writeAmount(amount: string, { group, point }: AmountFormat) {
  const [whole, ...cents] = amount.split('.');
  return [whole.replace(/\B(?=(\d{3})+$)/g, group), ...cents].join(point);
}

/**
 * The index of the decimal point, or -1. Some keypads have a comma in place of a point, and a
 * pasted amount can have any format. So the last comma or point counts, unless it separates
 * thousands.
 */
function findPoint(text: string, added: string, { group, point }: AmountFormat) {
  if (!/[.,]/.test(added)) return text.indexOf(point);
  const last = Math.max(text.lastIndexOf('.'), text.lastIndexOf(','));
  const separatesThousands = text[last] === group && digitsOf(text.slice(last)).length === 3;
  return separatesThousands ? -1 : last;
}

/** Arabic and Persian keyboards have their own digits and separators. */
const toLatin = (text: string) =>
  text
    .replace(/[٠-٩۰-۹]/g, digit => `${digit.charCodeAt(0) % 16}`)
    .replaceAll('٫', '.')
    .replaceAll('٬', ',');

/** Parses a field's text after a change into an amount such as "1234.5". */
export function readAmount(typed: string, before: string, format: AmountFormat): string {
  const text = toLatin(typed);
  const added = addedText(before, text);
  const isSecondPoint = /^[.,]$/.test(added) && before.includes(format.point);
  if (isSecondPoint) return readAmount(before, before, format);

  const isGroupDeleted = before.length - text.length === 1 && digitsOf(before) === digitsOf(text);
  if (isGroupDeleted && text.includes(format.point) === before.includes(format.point))
    return readAmount(deleteDigitBefore(before, text), before, format);

  const pointAt = format.decimals ? findPoint(text, added, format) : -1;
  const whole = digitsOf(pointAt < 0 ? text : text.slice(0, pointAt)).replace(/^0+(?=\d)/, '');
  if (pointAt < 0) return whole;
  return `${whole || 0}.${digitsOf(text.slice(pointAt)).slice(0, format.decimals)}`;
}

/**
 * Returns a function like `readAmount` for a field in which people type. Some keypads have a comma in
 * place of a point, so "5," becomes "5.". When a third digit follows, the comma separates thousands:
 * the keys "5,000" give five thousand.
 */
export function createAmountReader(): typeof readAmount {
  /** What the field shows, if its point was typed as a group separator. */
  let shownWithComma: string | undefined;
  return (text, before, format) => {
    const { group, point } = format;
    const isCommaTyped = addedText(before, text) === group && !before.includes(point);
    const hasComma = isCommaTyped || before === shownWithComma;
    const isThousands = hasComma && text.split(point)[1]?.length === 3;
    const amount = readAmount(isThousands ? text.replace(point, '') : text, before, format);
    shownWithComma = hasComma && amount.includes('.') ? writeAmount(amount, format) : undefined;
    return amount;
  };
}
