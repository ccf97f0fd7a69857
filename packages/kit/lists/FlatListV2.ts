/** The platform's list, under the name that screens know. What `KitList` adds, it lacks. */
export { FlatList as FlatListV2 } from 'react-native';
