import { I18nManager, Platform, Settings } from 'react-native';

/** The locale of the phone, like "de_DE". */
export function getDeviceLocale(): string | undefined {
  if (Platform.OS === 'ios') {
    return Settings.get('AppleLocale') || Settings.get('AppleLanguages')?.[0];
  }
  return I18nManager.getConstants().localeIdentifier ?? undefined;
}
