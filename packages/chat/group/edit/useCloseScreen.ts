import { useNavigation } from '@react-navigation/native';

/** Returns a function that closes the screen, unless the user has left it during a slow request. */
export function useCloseScreen() {
  const navigation = useNavigation();
  return () => {
    // otherwise this would close the screen below
    if (navigation.isFocused()) navigation.goBack();
  };
}
