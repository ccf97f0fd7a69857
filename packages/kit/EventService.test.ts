import { EVENT_SERVICE_EVENTS, EventService } from './EventService';

test('an event reaches every listener that is still there, also behind one that fails', () => {
  const event = EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE;
  const heard: unknown[] = [];
  const report = jest.spyOn(console, 'error').mockImplementation(() => {});
  const removeFailing = EventService.addListener(
    event,
    () => {
      removeFailing();
      throw new Error('closed');
    },
    'Kiosk',
  );
  const remove = EventService.addListener(event, payload => heard.push(payload));

  EventService.dispatch(event, 1);
  EventService.dispatch(EVENT_SERVICE_EVENTS.CHECK_IN_DEVICE_DELETED, 2);
  EventService.dispatch(event, 3);
  remove();
  EventService.dispatch(event, 4);

  expect(heard).toEqual([1, 3]);
  expect(report.mock.calls).toEqual([[`listener of ${event}: Kiosk`, new Error('closed')]]);
  report.mockRestore();
});
