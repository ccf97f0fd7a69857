/*
 * Checks the row of round buttons through what a user sees and through the actions that `FakePage`
 * records. Download states come from a mocked bridge at first, and later from events that `report`
 * emits.
 */
import { DeviceEventEmitter } from 'react-native';

import { act, press, screen, show } from '#test';

import { actions, FakePage } from '#test/fakePage';

import type { DownloadState } from '~/kit/PlatformBridge';

import { CircleButtonRowBlock } from './CircleButtonRowBlock';

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockDownloads: Record<string, DownloadState> = {};
jest.mock('~/kit/PlatformBridge', () => ({
  PlatformBridge: {
    addListener() {},
    removeListeners() {},
    getMediaDownloadState: (key: string, answer: (state: DownloadState) => void) =>
      answer(mockDownloads[key]),
  },
}));
// Empties the array in place, because the fake page keeps writing to this same one.
beforeEach(() => (actions.length = 0));

const download = (downloadKey: string) => ({
  type: 'mediaDownload',
  downloadKey,
  playlistUrl: `${downloadKey}.json`,
});
const report = (key: string, status: DownloadState) =>
  act(async () => void DeviceEventEmitter.emit('DownloadStatusChanged', { key, status }));

test('starts a download, and shows the state of all downloads', async () => {
  mockDownloads.hymn = 'completed';
  // Two buttons share the key "sermon", so one event must change both: 2 are downloading, then 3
  // are downloaded together with "hymn".
  const buttons = ['sermon', 'sermon', 'hymn'].map(download);
  await act(() =>
    show(
      <FakePage>
        <CircleButtonRowBlock buttons={buttons} />
      </FakePage>,
    ),
  );
  await press(screen.getAllByRole('button', { name: 'Download' })[0]);
  expect(actions).toEqual([{ handler: 'playlist', command: 'download', url: 'sermon.json' }]);

  await report('sermon', 'in_progress');
  expect(screen.getAllByRole('button', { name: 'Downloading' })).toHaveLength(2);
  await report('sermon', 'completed');
  expect(screen.getAllByRole('button', { name: 'Downloaded' })).toHaveLength(3);
  await press(screen.getAllByRole('button', { name: 'Downloaded' })[0]);
  expect(actions.at(-1)).toEqual({ handler: 'mediaDownloads' });
});

test('a press on the title works like one on the circle', async () => {
  const action = { handler: 'note' };
  await show(
    <FakePage>
      <CircleButtonRowBlock buttons={[{ title: 'Take a note', icon: 'edit', action }]} />
    </FakePage>,
  );
  // The title is `aria-hidden`, so the query has to include hidden elements.
  await press(screen.getByText('Take a note', { includeHiddenElements: true } as object));
  expect(actions).toEqual([action]);
});
