type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const keyOf = (value: unknown) => (isRecord(value) ? (value.id ?? value.name) : undefined);

/**
 * Returns a copy of the data with the changes merged into it:
 * - in a record, fields that the change doesn't name stay, and `null` removes a field;
 * - in a list of records, each change is merged into the record with the same `id` (or the same
 *   `name`, if the records have no id); a new record is added at the end;
 * - any other list is replaced. So `[]` empties a list.
 */
export function merge(before: unknown, change: unknown): unknown {
  if (
    Array.isArray(before) &&
    Array.isArray(change) &&
    change.length > 0 &&
    change.every(entry => keyOf(entry) !== undefined)
  ) {
    const result = [...before];
    for (const entry of change) {
      const index = result.findIndex(record => keyOf(record) === keyOf(entry));
      if (index < 0) result.push(merge({}, entry));
      else result[index] = merge(result[index], entry);
    }
    return result;
  }
  if (!isRecord(change)) return change;

  const result = new Map(isRecord(before) ? Object.entries(before) : []);
  for (const [field, value] of Object.entries(change)) {
    if (value === null) result.delete(field);
    else result.set(field, merge(result.get(field), value));
  }
  return Object.fromEntries(result);
}
