import { Platform } from 'react-native';

/**
 * The platform of the app that contains Keld. Use it where the behaviour differs by platform. Where
 * only the drawing differs (fonts, shadows, touch feedback), use React Native's `Platform`.
 */
export const hostPlatform = Platform.OS as 'ios' | 'android' | 'web';

export const isTelevision = Platform.isTV;
