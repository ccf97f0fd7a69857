import { Platform } from 'react-native';

/** The Bible is set like a book. */
export const scriptureText = {
  fontSize: Platform.OS === 'ios' ? 16 : 15,
  lineHeight: 30.5,
  fontFamily: Platform.select({
    ios: 'NewYorkMedium-Regular',
    android: 'NotoSerif-Regular',
    default: 'NotoSerif-Regular, "Noto Serif", Georgia, serif',
  }),
};
