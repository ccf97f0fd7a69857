/** A picture from the network. Phones need a view for it that keeps pictures for the next time. */
export { Image as Picture } from 'expo-image';
