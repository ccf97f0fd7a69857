const isThisMachine = (domain: string) => /^localhost(:\d+)?$/.test(domain);

/** The address of a check-in station's own web pages. Only this machine may do without https. */
export const getStationAddress = (domain = '') =>
  `${isThisMachine(domain) ? 'http' : 'https'}://${domain}`;
