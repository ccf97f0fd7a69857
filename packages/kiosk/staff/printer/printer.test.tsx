import { press, screen } from '#test';

import { serveFamily } from '#test/fakeFamily';
import { openPages } from '#test/kioskPages';
import { config, station } from '#test/storedKiosk';

import { PrintQueue } from '~/checkIn/printing/PrintQueue';
import { setStoredItem } from '~/kit/storage';

const printing = {
  ...config,
  kiosk_config: { ...config.kiosk_config, print_labels: true },
};
const printer = JSON.stringify({ name: 'Desk printer', url: '192.168.1.20' });

/** Without its record, a kiosk resets itself. */
const device = { 'GET /devices/device': { body: { id: 'device', name: 'Tablet' } } };

const pressText = async (text: string) => press((await screen.findAllByText(text)).at(-1)!);

test('a configuration has a printer of its own, also on a tablet that used another one', async () => {
  serveFamily(device);
  await setStoredItem('selected-print-station-id', 'office');
  await openPages(['KioskManager'], { kiosk: printing });
  await pressText('Connect a printer');
  await screen.findByText('Select a printer');
});

test.each([
  [printing, 'Allergies'],
  [
    { ...station, checkin_station: { ...station.checkin_station, print_enabled: true } },
    'Class (1st grade)',
  ],
])('the test label looks like the labels of this kind of kiosk', async (kiosk, text) => {
  serveFamily(device);
  jest.spyOn(PrintQueue, 'printNext').mockResolvedValue();
  PrintQueue.queue = [];
  await setStoredItem('selected-printer', printer);
  await openPages(['KioskManager'], { kiosk });
  await pressText('Desk printer');
  await pressText('Print a test label');
  await screen.findByText('Label printing...');
  const [{ html, printerURL }] = PrintQueue.queue;
  expect([html.includes(text), printerURL]).toEqual([true, '192.168.1.20']);
});
