/*
 * Fills the screen with a message in the colors of the current scheme. If there is no message
 * header, the page adds its own button that dismisses the hosted modal, so the user still has a
 * way out.
 */
import { StyleSheet, View } from 'react-native';

import { KitNotFound, LeftNavButton } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useMessageHeader } from './routes/useMessageHeader';

const { N0, N500, N900 } = KitColors;

/** Shown when the shell or a link opens something that Keld doesn't know. */
export function NotFoundPage() {
  const colors = useSchemeColors();
  const { colorForScheme } = useThemeContext();
  const hasHeader = useMessageHeader();
  // Goes to the outer view as well as to `KitNotFound`, so the strips outside the safe area match
  // the message.
  const backgroundColor = colorForScheme({ light: N0, dark: N900 });
  return (
    <View style={[styles.page, { backgroundColor }]}>
      <KitSafeAreaView style={styles.page}>
        {!hasHeader && <LeftNavButton color={colors.textStrong} onPress={dismissHostedModal} />}
        <KitNotFound
          backgroundColor={backgroundColor}
          titleColor={colors.textStrong}
          messageColor={colorForScheme({ light: N500, dark: N0 })}
        />
      </KitSafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
