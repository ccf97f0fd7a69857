import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';

import { chatConstants } from '../chatConstants';

/**
 * The page behind the link of an invitation, and behind the address of the sign-in. Both lead to the
 * user's conversations, after a sign-in if necessary.
 */
export function OpenListScreen() {
  const navigation = useNavigation();
  useEffect(() => {
    const leave = () => navigation.dispatch(StackActions.popTo(chatConstants.MAIN_STACK));
    // on wide pages the stack is still being mounted, and ignores actions until then
    const timer = setTimeout(leave);
    return () => clearTimeout(timer);
  }, [navigation]);
  return (
    <View style={styles.page}>
      <KitLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
