/** The origin of a web address, which phones can't tell themselves. Undefined for other addresses. */
export function originOf(url = '') {
  try {
    const { protocol, host } = new URL(url);
    return /^https?:$/.test(protocol) ? `${protocol}//${host}` : undefined;
  } catch {
    return undefined;
  }
}
