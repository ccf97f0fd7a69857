/*
 * Checks which picked files `browseImages` passes on and when it shows a message, with the picker
 * and the message mocked.
 */
import { KitSnack } from '~/kit/KitComponents';

import { browseImages } from './browseImages';
import { pickFile } from './pickFile';

jest.mock('./pickFile', () => ({ pickFile: jest.fn() }));
jest.mock('~/kit/KitComponents', () => ({ KitSnack: { show: jest.fn() } }));

/**
 * Exactly 5e6 bytes still passes. One byte more is refused, the only case here with a message.
 */
const picture = { contentType: 'image/png', fileName: 'a.png', uri: 'file:///a.png', size: 5e6 };

test.each([
  ['a picture of 5 MB', picture, picture, 0],
  ['a larger one', { ...picture, size: 5e6 + 1 }, undefined, 1],
  ['a text', { ...picture, contentType: 'text/plain' }, undefined, 0],
  ['nothing', undefined, undefined, 0],
])('gives the right answer for %s', async (_, picked, answer, messages) => {
  // Calls would otherwise add up from row to row.
  jest.mocked(KitSnack.show).mockClear();
  jest.mocked(pickFile).mockResolvedValue(picked);
  expect(await browseImages()).toEqual(answer);
  expect(KitSnack.show).toHaveBeenCalledTimes(messages);
});
