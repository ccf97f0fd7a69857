/** A picture from the network. */
export { CachedPicture as Picture } from './CachedPicture';
