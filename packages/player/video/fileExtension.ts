/** The file extension in a URL, without the dot. Empty if there is none. */
export function getFileExtensionFromUrl(address: string) {
  // the query comes off first: it may contain a "/"
  const [path] = address.split(/[?#]/);
  const file = path.slice(path.lastIndexOf('/') + 1);
  const dot = file.lastIndexOf('.');
  return dot > 0 ? file.slice(dot + 1) : '';
}

/** A URL without a file extension also counts as a stream. */
export const isStream = (address: string) =>
  ['', 'm3u8'].includes(getFileExtensionFromUrl(address).toLowerCase());
