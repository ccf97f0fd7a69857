/*
 * Checks with a fake hls.js that a new connection restarts loading at once during playback, but
 * waits for play while paused.
 */
import { keepLoading } from './keepLoading';

test('a new connection starts loading again, once people want to play', () => {
  const hls = { startLoad: jest.fn() };
  const video = document.createElement('video');
  const isPaused = jest.spyOn(video, 'paused', 'get').mockReturnValue(false);
  const loading = keepLoading(hls, video);
  const connect = () => window.dispatchEvent(new Event('online'));

  // No connection has come back yet, so play alone restarts nothing.
  video.dispatchEvent(new Event('play'));
  expect(hls.startLoad).toHaveBeenCalledTimes(0);
  connect(); // a download may still wait for the old connection
  expect(hls.startLoad).toHaveBeenCalledTimes(1);

  isPaused.mockReturnValue(true);
  // While paused, this only notes that a restart is due.
  connect();
  expect(hls.startLoad).toHaveBeenCalledTimes(1);
  isPaused.mockReturnValue(false);
  video.dispatchEvent(new Event('play'));
  expect(hls.startLoad).toHaveBeenCalledTimes(2);

  loading.end();
  connect();
  expect(hls.startLoad).toHaveBeenCalledTimes(2);
});
