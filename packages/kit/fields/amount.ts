import { addedText } from './addedText';

/** How a locale writes amounts of a currency. */
export interface AmountFormat {
  /** stands between thousands */
  group: string;
  point: string;
  /** how many digits may follow the point */
  decimals: number;
}

/** How screens read and write amounts. */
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

/** Writes an amount such as "1234.5", with as many cents as it has. */
export function writeAmount(amount: string, { group, point }: AmountFormat) {
  const [whole, ...cents] = amount.split('.');
  return [whole.replace(/\B(?=(\d{3})+$)/g, group), ...cents].join(point);
}

const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * Where the cents begin. Keypads of other countries have a comma in place of a point, and a pasted
 * amount may come from anywhere: its last sign is the point unless it parts thousands.
 */
function findPoint(text: string, added: string, { group, point }: AmountFormat) {
  if (!/[.,]/.test(added)) return text.indexOf(point);
  const last = Math.max(text.lastIndexOf('.'), text.lastIndexOf(','));
  const partsThousands = text[last] === group && digitsOf(text.slice(last)).length === 3;
  return partsThousands ? -1 : last;
}

/** The amount, such as "1234.5", in what a field shows after a change. */
export function readAmount(text: string, before: string, format: AmountFormat): string {
  const added = addedText(before, text);
  const isSecondPoint = /^[.,]$/.test(added) && before.includes(format.point);
  if (isSecondPoint) return readAmount(before, before, format);

  const pointAt = format.decimals ? findPoint(text, added, format) : -1;
  const whole = digitsOf(pointAt < 0 ? text : text.slice(0, pointAt)).replace(/^0+(?=\d)/, '');
  if (pointAt < 0) return whole;
  return `${whole || 0}.${digitsOf(text.slice(pointAt)).slice(0, format.decimals)}`;
}
