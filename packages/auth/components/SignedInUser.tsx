/*
 * Shows the avatar and full name of the user from the shell context, marked as a status so that
 * screen readers can announce it.
 */
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** Replaces the sign-in form after the sign-in, until the shell closes the screen. */
export function SignedInUser() {
  const { user } = useShellContext();
  // Without a user or profile all three are undefined, and the view still renders.
  const { fullName, photoUrl, initials } = user?.profile ?? {};
  return (
    <View role="status" style={styles.user}>
      <KitAvatar size={96} imageUrl={photoUrl} initials={initials} nickname={fullName} />
      <KitText h1 center color={KitColors.N900}>
        {fullName}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({ user: { alignItems: 'center', gap: KitSpacing.l } });
