/*
 * Runs the kiosk's pages against a fake service and checks what becomes of the printer, the print
 * station and the paper size. Replies and stored values are put in place before the pages open, so
 * that the kiosk starts with them. The tests then press texts as staff would, or call the kiosk's
 * state directly, and look at the screen, the state, the requests, the storage or the print queue.
 * Some replies are functions over a variable, which lets a test change the service's answer
 * midway.
 */
import { Platform } from 'react-native';

import { act, press, screen, waitFor } from '#test';

import { sentTo, serveFamily } from '#test/fakeFamily';
import { openPages, state } from '#test/kioskPages';
import { config, station } from '#test/storedKiosk';

import { loadAgain } from '~/kit/loading/invalidate';
import { getStoredItem, setStoredItem } from '~/kit/storage';

import { PrintQueue } from '../../printing/PrintQueue';

// The other helpers stay real; just the install id is fixed, so it is the same in each run.
jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  getUserInstallId: async () => 'tablet',
}));

/**
 * A kiosk with a configuration that prints labels; `withPrinting` below is its counterpart for a
 * station.
 */
const printing = {
  ...config,
  kiosk_config: { ...config.kiosk_config, print_labels: true },
};
/**
 * Kept as JSON because it goes into storage as text; tests that call `setPrinter` parse it first.
 */
const printer = JSON.stringify({ name: 'Desk printer', url: '192.168.1.20' });

/** Without its record, a kiosk resets itself. */
const device = { 'GET /devices/device': { body: { id: 'device', name: 'Tablet' } } };

/**
 * Waits until the text appears. If it is there more than once, the last match gets the press.
 */
const pressText = async (text: string) => press((await screen.findAllByText(text)).at(-1)!);

test('a configuration has a printer of its own, also on a tablet that used another one', async () => {
  serveFamily(device);
  // The id of a station chosen earlier. A configuration has to ignore it and still ask for a
  // printer.
  await setStoredItem('selected-print-station-id', 'office');
  await openPages(['KioskManager'], { kiosk: printing });
  await pressText('Connect a printer');
  await screen.findByText('Select a printer');
});

const withPrinting = {
  ...station,
  checkin_station: { ...station.checkin_station, print_enabled: true },
};
const office = { id: 'office', title: 'Office', created_at: '2024-03-05T00:00:00Z' };
const listOf = (...printers: object[]) => ({ body: { _embedded: { printers } } });

// phones choose in a picker of the system
if (Platform.OS === 'web')
  test.each([
    ['own', 1],
    ['office', 0],
  ])('a new paper size changes the print station of this tablet only: %s', async (id, changes) => {
    serveFamily(device);
    await setStoredItem('selected-printer', printer);
    // The tablet is the station 'own' in both cases. If 'own' is also the selected one, a single
    // PATCH goes out; if 'office' is, none does.
    await setStoredItem('direct-print-station-id', 'own');
    await setStoredItem('selected-print-station-id', id);
    await openPages(['KioskManager'], { kiosk: printing });
    await pressText('Desk printer');
    // Loaded here because this branch runs on the web alone, where this library applies.
    const { fireEvent } = require('@testing-library/react');
    const field = await screen.findByRole('combobox', { name: /Paper size/ });
    // 0 picks the first size on offer, the tape with the id 'DK-2205'.
    await act(async () => void fireEvent.change(field, { target: { value: 0 } }));
    await waitFor(() => expect(state.kiosk.labelSizeId).toBe('DK-2205'));
    expect(sentTo(`PATCH /printers/${id}`)).toHaveLength(changes);
  });

test('a tablet that becomes a print station keeps its set-up if the list fails', async () => {
  let printers: object = listOf(office);
  serveFamily({
    'GET /printers': () => printers,
    'POST /printers': () => {
      // From the registration on, the list fails, so the new station can't be confirmed by it.
      printers = { status: 500 };
      return { status: 201, body: { id: 'own' } };
    },
  });
  await openPages(['KioskManager'], { kiosk: withPrinting });
  await screen.findByText('Connect a printer');
  await act(() => state.kiosk.setPrinter(JSON.parse(printer)));
  await waitFor(() => expect(state.kiosk.selectedPrintStationId).toBe('own'));
  // A failed list is no proof that the station is gone, so the kiosk must stay set up.
  expect(state.kiosk).toMatchObject({ appKey: 'CHURCH', directPrintStationId: 'own' });

  // the church has deleted the station
  printers = listOf(office);
  // This time the list does load and lacks 'own', so the kiosk has to give up its set-up.
  await act(() => loadAgain('print-stations'));
  await waitFor(() => expect(state.kiosk.appKey).toBe('KIOSKS'));
});

test('a tablet that becomes a print station keeps its set-up while the list loads once more', async () => {
  const isRegistered = () => sentTo('POST /printers').length > 0;
  // Will hold the `resolve` of the latest pending list request, so the test decides when that list
  // arrives.
  let answerList = (_answer: object) => {};
  serveFamily({
    'GET /printers': () =>
      isRegistered() ? new Promise(resolve => (answerList = resolve)) : listOf(office),
    'POST /printers': { status: 201, body: { id: 'own' } },
  });
  await openPages(['KioskManager'], { kiosk: withPrinting });
  await screen.findByText('Connect a printer');
  await act(() => state.kiosk.setPrinter(JSON.parse(printer)));
  // The first request came with the opening of the pages, the second follows the registration and
  // stays pending.
  await waitFor(() => expect(sentTo('GET /printers')).toHaveLength(2));

  // the system's dialog for printers closes, and the hub loads everything anew
  void loadAgain('print-stations');
  await waitFor(() => expect(state.kiosk.selectedPrintStationId).toBe('own'));
  // Only now does the list arrive, with 'own' in it. Until then the kiosk had to live with a list
  // that didn't know its station.
  await act(async () => answerList(listOf(office, { ...office, id: 'own' })));
  expect(state.kiosk.appKey).toBe('CHURCH');
});

test('the printer of a print station that the church has removed gives way to an own one', async () => {
  // The list fails at first, so the selected 'office' can't be looked up until 'Retry' loads it.
  let printers: object = { status: 500 };
  serveFamily({ 'GET /printers': () => printers });
  await setStoredItem('selected-print-station-id', 'office');
  await openPages(['KioskManager'], { kiosk: withPrinting });
  await pressText('Printer');
  printers = listOf(office);
  await pressText('Retry');
  await screen.findByText('Disconnect');

  // 'desk' has replaced 'office', so the stored selection points to nothing. It must be cleared,
  // and the page must offer a printer of the tablet's own.
  printers = listOf({ ...office, id: 'desk' });
  await act(() => loadAgain('print-stations'));
  await screen.findByText('Select a printer');
  expect(await getStoredItem('selected-print-station-id')).toBeNull();
});

test.each([
  [printing, 'Allergies'],
  [withPrinting, 'Class (1st grade)'],
])('the test label looks like the labels of this kind of kiosk', async (kiosk, text) => {
  serveFamily(device);
  // With `printNext` stubbed the job stays in the queue, where its HTML can be read. The queue is
  // shared between the cases, so it is emptied first.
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
