/** Lets people pull a list down to have it loaded anew: the list's `refreshControl`. */
export { RefreshControl as KitRefreshControl } from 'react-native';
