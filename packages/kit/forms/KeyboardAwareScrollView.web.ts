/** Browsers keep the field that has the focus in view themselves. */
export { ScrollView as KeyboardAwareScrollView } from 'react-native';
