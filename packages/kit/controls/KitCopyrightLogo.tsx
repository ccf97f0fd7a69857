import {
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import settings from '#settings';

import { KitIcon } from '../icons/KitIcon';
import { dispatchAction } from '../NativeHelpers';
import { openAddress } from '../openAddress';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { withAccessibility } from '../touch/access';
import { useSchemeColors } from '../useSchemeColors';

export interface KitCopyrightLogoProps {
  linkToWebsite?: boolean;
  /** A long press opens the shell's debug menu. */
  showDebug?: boolean;
  viewStyle?: StyleProp<ViewStyle>;
}

/** The logo of the app's maker, above the copyright line. */
export function KitCopyrightLogo({ linkToWebsite, showDebug, viewStyle }: KitCopyrightLogoProps) {
  const colors = useSchemeColors();
  const openWebsite = () => void openAddress(settings.hosts.prod.publicSite);
  const openDebugMenu = () => dispatchAction({ handler: 'debug' });
  // The accessibility props are spread first, so those written after them win. `tabIndex` thus
  // keeps a logo without a link out of the keyboard order, even when `showDebug` leaves it
  // enabled.
  return (
    <Pressable
      {...withAccessibility(linkToWebsite ? { role: 'link', onPress: openWebsite } : {})}
      onLongPress={showDebug ? openDebugMenu : undefined}
      disabled={!linkToWebsite && !showDebug}
      tabIndex={linkToWebsite ? 0 : -1}
      style={[styles.whole, viewStyle]}>
      <View aria-hidden style={styles.logo}>
        <KitIcon name="quenterra-logo" width={122} height={11} color={colors.text} />
      </View>
      <KitText fontSize={12} marginTop={KitSpacing.s}>
        © {new Date().getFullYear()} {settings.legalName}
      </KitText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  whole: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  logo: { marginTop: Platform.OS === 'web' ? KitSpacing.xxl : 0 },
});
