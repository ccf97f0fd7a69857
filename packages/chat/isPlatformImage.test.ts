/*
 * Checks that isPlatformImage goes by the host of an address.
 */
import { isPlatformImage } from './isPlatformImage';

test('only addresses of the image host are pictures of the platform', () => {
  const { images } = jest.requireActual('#settings').default.hosts.prod;
  expect(isPlatformImage(`${images}/{name}.{ext}?id=1&w={width}`)).toBe(true);
  // The lookalike begins with the real host, so comparing prefixes would accept it.
  const { host } = new URL(images);
  for (const address of [`https://${host}.evil.example/1`, 'https://evil.example/', '', null])
    expect(isPlatformImage(address)).toBe(false);
});
