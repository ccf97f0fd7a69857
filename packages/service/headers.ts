export type HeaderRecord = Record<string, string>;

/**
 * The value of an Authorization header. Tokens from the shell or a web host may already have the
 * prefix "Bearer ".
 */
export const bearer = (token: string) => `Bearer ${token.replace(/^bearer /i, '')}`;

const isNamed = (name: string) => (other: string) => other.toLowerCase() === name.toLowerCase();

/** The value of a header, whatever the letter case of its name. */
export function headerOf(headers: HeaderRecord | undefined, name: string): string | undefined {
  const written = Object.keys(headers ?? {}).find(isNamed(name));
  return written && headers![written];
}

export const withoutHeader = (headers: HeaderRecord, name: string): HeaderRecord =>
  Object.fromEntries(Object.entries(headers).filter(([other]) => !isNamed(name)(other)));

/**
 * Lays records of headers over one another. A later header replaces an earlier one of the same
 * name in any letter case: sent side by side, the two would arrive as one value.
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
