import { Dimensions } from 'react-native';

/** The window's size at the start. It doesn't follow a rotation: layouts use `useSizeClass`. */
export const { width: SCREEN_WIDTH, height: SCREEN_HEIGHT } = Dimensions.get('window');
