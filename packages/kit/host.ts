import { Platform } from 'react-native';

/**
 * The host Keld runs in. Every rule of behaviour that differs by platform asks here.
 * What merely draws differently (fonts, shadows, touch feedback) asks React Native's `Platform`.
 */
export const hostPlatform = Platform.OS as 'ios' | 'android' | 'web';

export const isTelevision = Platform.isTV;
