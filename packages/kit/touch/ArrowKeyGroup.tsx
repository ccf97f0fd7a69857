/** Phones have no arrow keys. See the version for browsers. */
export { View as ArrowKeyGroup } from 'react-native';
