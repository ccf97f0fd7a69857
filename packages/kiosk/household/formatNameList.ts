/** For example "A, B, C, and 2 others". */
export function formatNameList(names: string[]) {
  const [first = '', second, third, ...others] = names;
  // No names give an empty text, one stands alone, and two become "A and B" without a comma.
  if (names.length < 3) return [first, second].filter(Boolean).join(' and ');
  if (!others.length) return `${first}, ${second}, and ${third}`;
  const rest = others.length === 1 ? '1 other' : `${others.length} others`;
  return `${first}, ${second}, ${third}, and ${rest}`;
}
