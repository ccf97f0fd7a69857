import {
  AndroidHaptics,
  impactAsync,
  ImpactFeedbackStyle,
  performAndroidHapticsAsync,
} from 'expo-haptics';
import { Platform } from 'react-native';

const strengths = {
  light: { elsewhere: ImpactFeedbackStyle.Light, android: AndroidHaptics.Context_Click },
  medium: { elsewhere: ImpactFeedbackStyle.Medium, android: AndroidHaptics.Virtual_Key },
};

/** Plays a short haptic. On Android it is silent when the user has switched touch feedback off. */
export function playHaptic(strength: keyof typeof strengths) {
  const { android, elsewhere } = strengths[strength];
  const done =
    Platform.OS === 'android' ? performAndroidHapticsAsync(android) : impactAsync(elsewhere);
  done.catch(() => {}); // the device may have no vibration motor
}
