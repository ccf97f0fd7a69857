/** Amounts are texts as in "1,234.5" while people type them. All calculations use whole cents. */

export const centsPerDollar = 100;

/** The largest gift or pledge, in dollars. */
export const maxAmount = 1_000_000;

/** The cents of an amount such as "1,234.5"; 0 if the text is no amount. */
export function toCents(amount: string) {
  const [, dollars, cents = ''] = /^(\d+)(?:\.(\d{0,2}))?$/.exec(amount.replaceAll(',', '')) ?? [];
  return dollars ? Number(dollars) * centsPerDollar + Number(cents.padEnd(2, '0')) : 0;
}

export const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** "1,234.5" in dollars becomes "$1,234.50" with the currency style, and "1,234.5" without it. */
export function formatCurrency(
  value: number | string,
  currency: string,
  inCents = false,
  withCurrencyStyle = false,
) {
  const given = typeof value === 'string' ? parseFloat(value.replaceAll(',', '')) : value;
  if (Number.isNaN(given)) return String(given);
  const style = withCurrencyStyle ? ({ style: 'currency', currency } as const) : {};
  const format = new Intl.NumberFormat('en-US', { ...style, maximumFractionDigits: 2 });
  return format.format(inCents ? given / centsPerDollar : given);
}

/** Formats the text of an amount field after each change. Returns "" if it is no amount. */
export function formatCurrencyInput(text: string, locale = 'en-US', currency = '') {
  const typed = text.replaceAll(',', '');
  if (typed === '0') return '';
  const [, whole, point = '', cents = ''] = /^(\d+)(\.?)(\d{0,2})/.exec(typed) ?? [];
  if (!whole) return '';
  const style = currency ? ({ style: 'currency', currency } as const) : {};
  const format = new Intl.NumberFormat(locale, { ...style, maximumFractionDigits: 0 });
  return format.format(Number(whole)) + point + cents;
}
