/** The last part of a name from a message, which must not lead to another folder. */
export function toFileName(name = '') {
  const last = name.split(/[/\\]/).at(-1)!;
  return /^\.*$/.test(last) ? 'file' : last;
}
