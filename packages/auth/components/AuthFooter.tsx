/*
 * Draws the end of a sign-in screen: the logo, the notice about reCAPTCHA, both or nothing.
 * Whichever comes last keeps clear of the screen's lower edge, because the safe area's inset is
 * added to its margin alone.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KitCopyrightLogo } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { RecaptchaDisclaimer } from '../captcha/RecaptchaDisclaimer';

export interface AuthFooterProps {
  showFooter: boolean;
  /** Hides the platform's logo, for a church with its own sign-in. */
  suppressQuenterraBranding: boolean;
}

/** The platform's logo and the notice about reCAPTCHA. */
export function AuthFooter({
  showFooter,
  showRecaptcha,
  suppressQuenterraBranding,
}: AuthFooterProps & { showRecaptcha: boolean }) {
  const { bottom } = useSafeAreaInsets();
  // Suppressing the logo doesn't suppress the notice. With neither to show, the footer's top
  // margin must go, too, so nothing is rendered.
  if (!showFooter || (suppressQuenterraBranding && !showRecaptcha)) return null;
  return (
    <View style={styles.footer}>
      {!suppressQuenterraBranding && (
        <KitCopyrightLogo
          viewStyle={{ marginBottom: showRecaptcha ? KitSpacing.m : bottom + KitSpacing.xl }}
        />
      )}
      {showRecaptcha && <RecaptchaDisclaimer style={{ marginBottom: bottom }} />}
    </View>
  );
}

const styles = StyleSheet.create({ footer: { marginTop: KitSpacing.xxxxl } });
