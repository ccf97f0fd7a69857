/*
 * Checks the emitter behind `EventService` with a listener that fails and one that only records,
 * across two event names and the removal of both.
 */
import { EVENT_SERVICE_EVENTS, EventService } from './EventService';

test('calls every listener that is still registered, even when another one throws', () => {
  const event = EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE;
  const received: unknown[] = [];
  const consoleError = jest.spyOn(console, 'error').mockImplementation(() => {});
  const removeFailing = EventService.addListener(
    event,
    () => {
      // The listener removes itself while the event is being sent. The others must still be
      // called, and payload 3 must not reach it, so one error is logged.
      removeFailing();
      throw new Error('closed');
    },
    'Kiosk',
  );
  const remove = EventService.addListener(event, payload => received.push(payload));

  EventService.dispatch(event, 1);
  EventService.dispatch(EVENT_SERVICE_EVENTS.CHECK_IN_DEVICE_DELETED, 2);
  EventService.dispatch(event, 3);
  remove();
  EventService.dispatch(event, 4);

  expect(received).toEqual([1, 3]);
  expect(consoleError.mock.calls).toEqual([[`listener of ${event}: Kiosk`, new Error('closed')]]);
  consoleError.mockRestore();
});
