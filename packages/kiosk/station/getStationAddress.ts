import { isThisMachine } from '~/service/tokenHosts';

/** The address of a check-in station's own web pages. Only this machine may do without https. */
export const getStationAddress = (domain = '') =>
  `${isThisMachine(domain.split(':')[0]) ? 'http' : 'https'}://${domain}`;
