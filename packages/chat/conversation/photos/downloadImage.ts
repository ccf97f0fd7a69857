import { File, Paths } from 'expo-file-system';
import { Asset, requestPermissionsAsync } from 'expo-media-library';

const endings = /\.(?:gif|png|webp)(?=$|\?)/i;

/** Saves a picture to the photos of the device. Rejects if that fails, or if the user refuses it. */
export async function downloadImage(fromUrl: string) {
  const { granted } = await requestPermissionsAsync(true);
  if (!granted) throw new Error('Write permission denied');
  // the photo library reads the type of a picture from its name
  const [ending] = endings.exec(fromUrl) ?? ['.jpg'];
  const name = `${Date.now()}${Math.floor(Math.random() * 1_000_000)}${ending}`;
  const file = await File.downloadFileAsync(fromUrl, new File(Paths.cache, name));
  await Asset.create(file.uri);
}
