import type { BrotherPrinter } from '~/kit/PlatformBridge';

/** The label printers that a search finds. */
export const printers: BrotherPrinter[] = [
  {
    model: 'QL-820NWB',
    type: 'wifi',
    location: 'Kids’ entrance',
    ipaddress: '192.168.1.20',
    serialNumber: 'WIFI-0001',
  },
  {
    model: 'QL-820NWB',
    type: 'bluetooth',
    location: '',
    ipaddress: '',
    serialNumber: 'BLUE-0002',
  },
];

const isFound = (address: string) =>
  printers.some(({ ipaddress, serialNumber }) => address === ipaddress || address === serialNumber);

export const checkPrinter = (address: string) => (isFound(address) ? 'connected' : 'offline');

export function print(address: string) {
  if (!isFound(address)) throw new Error(`No printer answers at ${address}.`);
  return 'printed';
}
