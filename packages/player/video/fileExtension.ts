/** The ending of the file in an address, without the dot; empty if there is none. */
export function getFileExtensionFromUrl(address: string) {
  // the query comes off first: it may contain a "/"
  const [path] = address.split(/[?#]/);
  const file = path.slice(path.lastIndexOf('/') + 1);
  const dot = file.lastIndexOf('.');
  return dot > 0 ? file.slice(dot + 1) : '';
}

/** Addresses without an ending are streams, too. */
export const isStream = (address: string) =>
  ['', 'm3u8'].includes(getFileExtensionFromUrl(address).toLowerCase());
