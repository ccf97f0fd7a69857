/*
 * Looks up the terminal of an app, and the names of the funds that a gift's designations refer to.
 */
import type { Fixtures } from '../fixtures.ts';
import type { Designation } from './gifts.ts';
import type { Terminal } from './terminals.ts';

export const terminalOf = (data: Fixtures, appKey: string) =>
  data.list<Terminal>('donation-terminals').find(({ short_code }) => short_code === appKey);

/** The funds and sub-funds to which a gift goes, with their names. */
export function fundsOf(data: Fixtures, appKey: string, designations: Designation[]) {
  // Puts sub-funds beside their parents, so one search finds both. Without a terminal the list is
  // empty.
  const all =
    terminalOf(data, appKey)?.funds.flatMap(fund => [fund, ...(fund.sub_funds ?? [])]) ?? [];
  return designations.flatMap(designation => {
    // A fund that the terminal no longer has is left out instead of failing the whole gift.
    const fund = all.find(({ id }) => id === designation.fund);
    return fund ? [{ id: fund.id, name: fund.name }] : [];
  });
}
