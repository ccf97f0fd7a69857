export type HeaderRecord = Record<string, string>;

/**
 * The value of an Authorization header. Tokens from the shell or a web host may already have the
 * prefix "Bearer ".
 */
export const bearer = (token: string) => `Bearer ${token.replace(/^bearer /i, '')}`;

const isNamed = (name: string) => (other: string) => other.toLowerCase() === name.toLowerCase();

/** The value of a header, whatever the letter case of its name. */
export function headerOf(headers: HeaderRecord | undefined, name: string): string | undefined {
  const actualName = Object.keys(headers ?? {}).find(isNamed(name));
  return actualName && headers![actualName];
}

export const withoutHeader = (headers: HeaderRecord, name: string): HeaderRecord =>
  Object.fromEntries(Object.entries(headers).filter(([other]) => !isNamed(name)(other)));

/**
 * Merges headers. A later header replaces an earlier one, also when their names differ in letter
 * case: otherwise both would be sent, and the service would read them as one value.
 */
export function mergeHeaders(
  ...records: (Partial<HeaderRecord> | false | null | undefined)[]
): HeaderRecord {
  let merged: HeaderRecord = {};
  for (const [name, value] of records.flatMap(record => Object.entries(record || {}))) {
    if (value === undefined || value === null) continue;
    merged = { ...withoutHeader(merged, name), [name]: value };
  }
  return merged;
}
