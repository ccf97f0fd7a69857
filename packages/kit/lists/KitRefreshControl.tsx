/** Reloads a list when the user pulls it down. Pass it to the list as `refreshControl`. */
export { RefreshControl as KitRefreshControl } from 'react-native';
