/** Adds ready "key=value" pairs to an address that may have a query already. */
export const appendQueryParams = (address: string, pairs: string[]) =>
  pairs.length ? `${address}${address.includes('?') ? '&' : '?'}${pairs.join('&')}` : address;
