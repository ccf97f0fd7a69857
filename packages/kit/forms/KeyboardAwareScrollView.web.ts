/** Browsers scroll to the focused field themselves. */
export { ScrollView as KeyboardAwareScrollView } from 'react-native';
