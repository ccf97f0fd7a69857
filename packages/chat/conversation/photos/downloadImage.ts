import { File, Paths } from 'expo-file-system';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';

const endings = /\.(?:gif|png|webp)(?=$|\?)/i;

/** From Android 11 on, each app may add pictures. */
const mayAdd = async () =>
  (Platform.OS === 'android' && Platform.Version >= 30) ||
  (await requestPermissionsAsync(true)).granted;

/** Saves a picture to the photos of the device. Rejects if that fails, or if the user refuses it. */
export async function downloadImage(fromUrl: string) {
  if (!(await mayAdd())) throw new Error('Write permission denied');
  // the photo library reads the type of a picture from its name
  const [ending] = endings.exec(fromUrl) ?? ['.jpg'];
  const name = `${Date.now()}${Math.floor(Math.random() * 1_000_000)}${ending}`;
  const file = await File.downloadFileAsync(fromUrl, new File(Paths.cache, name));
  await Asset.create(file.uri);
}
