/*
 * Fills the page with the account component and gives it the shell's app key. Dismissing pops to
 * the main stack rather than one step back, so it also leaves pages opened in between.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { Account } from '~/account/Account';
import { useShellContext } from '~/kit/ShellContext';

import { chatConstants } from '../chatConstants';

/** The user's account, for browsers. On phones the shell opens it. */
export function AccountScreen() {
  const { appKey } = useShellContext().app;
  const navigation = useNavigation();
  return (
    <View style={styles.page}>
      <Account
        appKey={appKey}
        onDismiss={() => navigation.dispatch(StackActions.popTo(chatConstants.MAIN_STACK))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
