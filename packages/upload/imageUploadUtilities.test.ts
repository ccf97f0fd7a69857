/*
 * Runs `uploadToImageService` against a fake service, which creates the record, and a fake
 * `XMLHttpRequest`, which takes the file. The tests set the answer of each and check the result,
 * the progress and the order of the statuses.
 */
import { network } from '#test/fakeNetwork';

import { ImageUploadStatus, uploadToImageService } from './imageUploadUtilities';

const file = { contentType: 'image/png', fileName: 'ann.png', uri: 'file:///ann.png', size: 5 };
const picture = { id: '7', _links: { presigned_upload_url: { href: 'https://store.example/7' } } };

const onProgress = jest.fn();
const onStatus = jest.fn();
const upload = (endUserId?: string) =>
  uploadToImageService('CHURCH', file, 'profile', endUserId, 'token', onProgress, onStatus);

/** The store, which answers each upload with this status. */
let storeStatus = 200;
/**
 * `send` reports progress and finishes at once, so it only works if the handlers were set before
 * it. The first event has no known length and must be ignored; the second gives 1 / 4 = 0.25.
 */
class FakeRequest {
  status = 0;
  upload: { onprogress?(event: object): void } = {};
  onload?(): void;
  open = jest.fn();
  setRequestHeader = jest.fn();
  send() {
    this.upload.onprogress?.({ lengthComputable: false, loaded: 1, total: 0 });
    this.upload.onprogress?.({ lengthComputable: true, loaded: 1, total: 4 });
    this.status = storeStatus;
    this.onload?.();
  }
}

beforeEach(() => {
  jest.clearAllMocks();
  globalThis.XMLHttpRequest = FakeRequest as unknown as typeof XMLHttpRequest;
  network.answer = () => ({ status: 201, body: picture });
});

test('a picture gets a record, which belongs to the user, and then its file', async () => {
  storeStatus = 200;
  const { id, url, res } = await upload('ann');
  expect([id, res]).toEqual(['7', { title: 'ann.png', data: picture }]);
  expect(url).toMatch(/\{name\}\.\{ext\}\?id=7&w=\{width\}&h=\{height\}$/);
  expect(JSON.parse(network.sent[0].body!)).toEqual({
    type: 'profile',
    content_type: 'image/png',
    _embedded: { 'end-user': { id: 'ann' } },
  });
  // The 0 is reported before the record is requested.
  expect(onProgress.mock.calls).toEqual([[0], [0.25]]);
  expect(onStatus.mock.calls).toEqual([
    [ImageUploadStatus.InProgress],
    [ImageUploadStatus.Success],
  ]);
});

test('an upload fails with the service, with the store, and without an owner', async () => {
  // For the store, only 200 counts as success, so even 201 must fail.
  storeStatus = 201;
  await expect(upload('ann')).rejects.toThrow('201');
  network.answer = () => ({ status: 503 });
  await expect(upload('ann')).rejects.toMatchObject({ failure: { status: 503 } });
  expect(onStatus).toHaveBeenLastCalledWith(ImageUploadStatus.Error);

  onStatus.mockClear();
  // The owner is checked before the first status is reported, so `onStatus` stays silent.
  await expect(upload('')).rejects.toThrow('Missing required end user id');
  expect(onStatus).not.toHaveBeenCalled();
});
