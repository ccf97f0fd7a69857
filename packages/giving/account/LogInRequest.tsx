/*
 * Asks a guest to log in by dispatching an event to the shell, which is all that this component
 * does about the log-in itself. On the web the event goes out on mount, and the button can send it
 * again; on other platforms only the button sends it.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitButton, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

/** Shown to guests in place of a page of the donor's account. In browsers the log-in opens at once. */
export function LogInRequest() {
  const { t } = useTranslation(['giving', 'account']);
  const { dispatchEvent } = useShellContext();
  const logIn = () => dispatchEvent({ type: 'AUTHENTICATE_USER' });

  const open = useEffectEvent(() => {
    if (hostPlatform === 'web') logIn();
  });
  // The empty list runs this once per mount. `open` is an effect event, so it sees the latest
  // `logIn` without being a dependency.
  useEffect(() => open(), []);

  return (
    <View style={styles.box}>
      <KitText h2 center role="heading" aria-level={1}>
        {t('logInToYourGivingAccount')}
      </KitText>
      <KitButton title={t('account:loginOrCreateAnAccount')} onPress={logIn} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: KitSpacing.xl, paddingTop: KitSpacing.xxl },
});
