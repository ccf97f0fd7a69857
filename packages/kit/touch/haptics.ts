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

/** A short knock in the hand. Android's own kinds are silent for people who switched touch feedback off. */
export function knock(strength: keyof typeof strengths) {
  const { android, elsewhere } = strengths[strength];
  const done =
    Platform.OS === 'android' ? performAndroidHapticsAsync(android) : impactAsync(elsewhere);
  done.catch(() => {}); // a device without a motor
}
