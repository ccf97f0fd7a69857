/*
 * Chooses how the loading spinner is drawn. Colour and diameter are settled first, then an empty
 * box holds the place until the delay is over. After that the shell's own spinner is preferred,
 * then `ActivityIndicator` on Android, and `HalfRings` elsewhere.
 */
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Platform, StyleSheet, View, type ViewProps } from 'react-native';

import { useIsDue } from '../hooks/useIsDue';
import { KitColors } from '../tokens';
import { colorForScheme } from './colorForScheme';
import { HalfRings } from './HalfRings';
import { hasShellSpinner, ShellSpinner } from './ShellSpinner';

export interface KitLoaderProps extends ViewProps {
  color?: string;
  black?: boolean;
  white?: boolean;
  gray?: boolean;
  /** Diameter in points. */
  size?: number;
  small?: boolean;
  animating?: boolean;
  hidesWhenStopped?: boolean;
  /** Milliseconds until it appears, so that a short wait shows nothing. */
  delay?: number;
}

const { N0, N300, N500, N900 } = KitColors;

/** The loading spinner. */
export function KitLoader({
  color,
  black,
  white,
  gray,
  size,
  small,
  animating = true,
  hidesWhenStopped = true,
  delay,
  style,
  ...container
}: KitLoaderProps) {
  const { t } = useTranslation('carPlay'); // the only namespace with the text "Loading..."
  // A size of 0 falls through to the default as well, so `small` gives 20 and otherwise it is 48.
  const diameter = size || (small ? 20 : 48);
  // A loader that is mounted while stopped passes 0, so it shows at once when it is turned on
  // later.
  const isDue = useIsDue(animating ? delay : 0); // only the first start waits
  // The first colour that is set wins, in this order, so `black` beats `white` if both are given.
  const spinner = {
    color:
      color ||
      (black && N900) ||
      (white && N0) ||
      (gray && N500) ||
      colorForScheme({ default: N300 }),
    animating,
    hidesWhenStopped,
  };

  // The box has the final diameter, so the layout around it doesn't jump when the spinner appears.
  if (!isDue) return <View style={[{ width: diameter, height: diameter }, style]} {...container} />;
  if (hasShellSpinner()) {
    return <ShellSpinner color={spinner.color} style={{ width: diameter, height: diameter }} />;
  }
  return (
    <View
      accessible={animating}
      role={animating ? 'progressbar' : undefined}
      aria-label={animating ? t('loading') : undefined}
      style={[styles.center, style]}
      {...container}>
      {Platform.OS === 'android' ? (
        <ActivityIndicator size={diameter} {...spinner} />
      ) : (
        <HalfRings diameter={diameter} {...spinner} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ center: { alignItems: 'center', justifyContent: 'center' } });
