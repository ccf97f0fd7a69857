export interface SelectItem {
  label: string;
  value: string | number;
  /** In browsers, neighbouring items of the same group are shown below its name. */
  group?: string;
}

export interface Choice {
  items: SelectItem[];
  value?: string | number | null;
  placeholder?: string;
  /** Shows a divider after this many items. */
  dividerIndex?: number;
}

export const divider = 'divider';

/** Services send the same value sometimes as a number and sometimes as text. */
const isSame = (value: Choice['value'], item: SelectItem) =>
  String(item.value) === String(value ?? '');

export const findChosen = ({ items, value }: Choice) => items.find(item => isSame(value, item));

/**
 * The entries of the open picker and the index of the selected one. Pickers always have an entry
 * selected, so one is added for "no selection", unless `items` has one with an empty value.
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
