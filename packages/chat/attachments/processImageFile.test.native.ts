/*
 * Checks which name, type and address a picture is sent with, using a fake manipulator in place of
 * the native one.
 */
import { processImageFile } from './processImageFile';

jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate: () => ({
      // 3000 by 2000 gives the ratio 1.5 that each case expects.
      renderAsync: async () => ({
        width: 3000,
        height: 2000,
        // This address differs from the original, so the result shows whether the picture was
        // saved again.
        saveAsync: async () => ({ uri: 'file:///converted.jpg' }),
      }),
    }),
  },
}));

const uri = 'file:///original';

test.each([
  [
    'img.heic',
    'image/heic',
    { name: 'file.jpeg', type: 'image/jpeg', uri: 'file:///converted.jpg' },
  ],
  ['a.jpg', 'image/jpeg', { name: 'a.jpg', type: 'image/jpeg', uri: 'file:///converted.jpg' }],
  ['wave.gif', 'image/gif', { name: 'wave.gif', type: 'image/gif', uri }],
])('sends %s under the name and type that fit its content', async (fileName, contentType, sent) => {
  const photo = await processImageFile({ fileName, contentType, uri, size: 1 });
  expect(photo).toEqual({ customType: 'photo', data: { ratio: '1.5' }, ...sent });
});
