/** Adds encoded "key=value" pairs to a URL, which may already have a query. */
export const appendQueryParams = (address: string, pairs: string[]) =>
  pairs.length ? `${address}${address.includes('?') ? '&' : '?'}${pairs.join('&')}` : address;
