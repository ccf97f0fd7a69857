import { Platform } from 'react-native';

/** Bible texts look like a book: a serif font with much space between the lines. */
export const scriptureText = {
  fontSize: Platform.OS === 'ios' ? 16 : 15,
  lineHeight: 30.5,
  fontFamily: Platform.select({
    ios: 'NewYorkMedium-Regular',
    android: 'NotoSerif-Regular',
    default: 'NotoSerif-Regular, "Noto Serif", Georgia, serif',
  }),
};
