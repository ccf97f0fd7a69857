import type { FlatList } from 'react-native';

/** Only browsers need a fix. */
export const fixNestedLists = (_list: FlatList<any>) => {};
