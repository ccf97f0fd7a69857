import type { FlatList } from 'react-native';

/** Phones know where a list stands inside another one. */
export const helpListsInside = (_list: FlatList<any>) => {};
