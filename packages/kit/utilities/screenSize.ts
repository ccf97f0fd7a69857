import { Dimensions } from 'react-native';

/** The window's size at the start of the app. For the current size use `useSizeClass`. */
export const { width: SCREEN_WIDTH, height: SCREEN_HEIGHT } = Dimensions.get('window');
