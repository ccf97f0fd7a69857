export interface SelectItem {
  label: string;
  value: string | number;
}

export interface Choice {
  items: SelectItem[];
  value?: string | number | null;
  placeholder?: string;
  /** How many items stand above a line. */
  dividerIndex?: number;
}

export const divider = 'divider';

/** Records from services write the same value now as a number, now as a text. */
const isSame = (value: Choice['value'], item: SelectItem) =>
  String(item.value) === String(value ?? '');

export const findChosen = ({ items, value }: Choice) => items.find(item => isSame(value, item));

/**
 * What the open list shows, and the position of what is chosen. A platform's picker always has one
 * entry chosen, so one must stand for no choice, unless the screen brings its own.
 */
export function toEntries(choice: Choice) {
  const { items, placeholder = '', dividerIndex = 0 } = choice;
  const chosen = findChosen(choice) ?? items.find(item => item.value === '');
  const entries: (SelectItem | typeof divider)[] = [...items];

  if (dividerIndex > 0 && dividerIndex < items.length) entries.splice(dividerIndex, 0, divider);
  if (!chosen || (placeholder && !items.some(item => item.value === ''))) {
    entries.unshift({ label: placeholder, value: '' });
  }
  return { entries, chosenIndex: chosen ? entries.indexOf(chosen) : 0 };
}
