/*
 * Checks that `PhotoUpload` ignores an upload which a later choice has replaced. The mocked
 * uploads stay pending until the test resolves them by file name, so it can end them in reverse
 * order.
 */
import { act, press, screen, show } from '#test';

import type { AgnosticFile } from './AgnosticFile';
import { PhotoUpload } from './PhotoUpload';

const mockFiles = ['first', 'second'].map(fileName => ({ fileName }) as AgnosticFile);
const mockUploads: Record<string, (photo: { id: string; url: string }) => void> = {};

// The first press gets the file "first", the next one "second".
jest.mock('./pickImage', () => ({ pickImage: async () => mockFiles.shift() }));
jest.mock('./useImageUpload', () => ({
  useImageUpload: () => ({
    uploadImage: ({ fileName }: AgnosticFile) =>
      new Promise(resolve => (mockUploads[fileName] = resolve)),
  }),
}));

test('of two photos, only the one that was chosen last counts', async () => {
  const onPhotoChange = jest.fn();
  await show(<PhotoUpload endUserId="ann" nickname="Ann Lee" onPhotoChange={onPhotoChange} />);
  const button = screen.getByRole('button', { name: 'Photo' });
  await press(button);
  await press(button);
  const second = { id: '2', url: 'second' };
  await act(async () => mockUploads.second(second));
  await act(async () => mockUploads.first({ id: '1', url: 'first' }));
  expect(onPhotoChange.mock.calls).toEqual([[second]]);
  // The initials stand in the avatar, which only shows once the loader has gone.
  screen.getByText('AL');
});
