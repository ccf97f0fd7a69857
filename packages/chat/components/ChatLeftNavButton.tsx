/*
 * Draws a header button in one of two forms: on Android an icon button with an optional title
 * beside it, elsewhere a rounded touchable with only the icon. The type sets the label for screen
 * readers and the default action, and together with the platform it selects the icon.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitIcon, KitText, KitTouchable, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { dismissChat } from '../dismissChat';

/**
 * The numeric values are the positions in the pairs of `icons`, 0 for `Back` and 1 for `Dismiss`.
 * A new order here needs the same order there.
 */
export enum ChatLeftNavType {
  Back,
  Dismiss,
}

const icons = {
  ios: ['back-ios', 'close'],
  android: ['bar-back-android', 'bar-back-android'],
  web: ['bar-back-android', 'remove'],
} as const;

const maxTitleLength = 26;

/**
 * The dots count towards the limit: 26 characters stay whole, while 27 become the first 23 and
 * three dots.
 */
const shorten = (title: string) =>
  title.length > maxTitleLength ? `${title.slice(0, maxTitleLength - 3)}...` : title;

interface ChatLeftNavButtonProps {
  type: ChatLeftNavType;
  /** Shown beside the icon, on Android only. */
  title?: string;
  /** Default: a "Dismiss" button closes the chat, and a "Back" button does nothing. */
  onPress?(): void;
  /**
   * On iOS and the web this removes the press handler and leaves the color as it is.
   */
  disabled?: boolean;
  color?: string;
  /**
   * Has no effect on Android, whose button doesn't receive it.
   */
  underlayColor?: string;
}

/** The left button in the headers of the chat. */
export function ChatLeftNavButton({
  type,
  title,
  onPress = type === ChatLeftNavType.Dismiss ? dismissChat : undefined,
  disabled = false,
  color = KitColors.N900,
  underlayColor = KitColors.N100,
}: ChatLeftNavButtonProps) {
  const { t } = useTranslation(['common', 'check-in']);
  const label =
    type === ChatLeftNavType.Dismiss ? t('common:buttonTitleClose') : t('check-in:buttonTitleBack');
  const name = icons[hostPlatform][type];

  if (hostPlatform === 'android') {
    return (
      <View style={styles.row}>
        <KitTouchableIcon
          {...{ name, color, disabled, onPress }}
          buttonSize={40}
          aria-label={label}
        />
        {title ? (
          <KitText bold fontSize={18} color={color} style={styles.title}>
            {shorten(title)}
          </KitText>
        ) : null}
      </View>
    );
  }
  // The title is not drawn here, so callers can pass it on every platform.
  return (
    <View style={styles.row}>
      <KitTouchable
        aria-label={label}
        onPress={disabled ? undefined : onPress}
        underlayColor={underlayColor}
        style={styles.touchable}>
        <View style={styles.icon}>
          <KitIcon name={name} size={20} color={color} />
        </View>
      </KitTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginLeft: -12 },
  title: { alignSelf: 'center' },
  touchable: {
    alignSelf: 'center',
    borderRadius: KitRadius.xl,
    paddingVertical: 10,
    marginLeft: hostPlatform === 'web' ? KitSpacing.l : KitSpacing.s,
  },
  icon: { paddingHorizontal: 10 },
});
