/** A picture from the network. On phones, `expo-image` caches it. */
export { Image as Picture } from 'expo-image';
