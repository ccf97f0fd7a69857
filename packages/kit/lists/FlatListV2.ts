/** React Native's own list, without the additions of `KitList`. */
export { FlatList as FlatListV2 } from 'react-native';
