/*
 * Renders the left button of a header in two layouts: on Android an icon button with a title
 * beside it, elsewhere a touchable icon without a title. The type selects the icon and the spoken
 * label, and the host selects the icon set and the layout. Both layouts start with a negative
 * margin that makes up for the inset of the native header.
 */
import { useTranslation } from 'react-i18next';
import { Platform, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { KitTouchableIcon } from '../controls/KitTouchableIcon';
import { hostPlatform } from '../host';
import { KitIcon } from '../icons/KitIcon';
import { KitText } from '../text/KitText';
import { useThemeContext } from '../ThemeContext';
import { KitRadius, KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

/**
 * The object gives the values and the type of the same name their union, 'back' | 'dismiss', so
 * callers can import both under one name.
 */
export const LeftNavType = { Back: 'back', Dismiss: 'dismiss' } as const;
export type LeftNavType = (typeof LeftNavType)[keyof typeof LeftNavType];

/**
 * Android has the same arrow for both types, so there the label alone tells them apart.
 */
const icons = {
  ios: { back: 'back-ios', dismiss: 'close' },
  android: { back: 'bar-back-android', dismiss: 'bar-back-android' },
  web: { back: 'bar-back-android', dismiss: 'close' },
} as const;

/** Longer titles don't fit in a header. */
const maxTitleLength = 23;

/**
 * Counts code points, not UTF-16 units. A title of 23 characters is returned unchanged; one of 26
 * becomes its first 23 and three dots, so the result can be longer than the limit.
 */
function shorten(title: string) {
  const characters = [...title]; // `title.slice` could cut an emoji in half
  if (characters.length <= maxTitleLength) return title;
  return `${characters.slice(0, maxTitleLength).join('')}...`;
}

interface LeftNavButtonProps {
  type?: LeftNavType;
  onPress?(): void;
  color?: string;
  iconSize?: number;
  /**
   * Outside Android this drops `onPress` and doesn't change the look of the button.
   */
  disabled?: boolean;
  /** Highlight colour when the theme has none. */
  underlayColor?: string;
  /** Shown beside the icon, on Android only. */
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
}

/** The left button of a header. It goes back or closes the screen. */
export function LeftNavButton({
  type = LeftNavType.Back,
  onPress,
  color,
  iconSize = 20,
  disabled = false,
  underlayColor,
  title = '',
  titleStyle,
}: LeftNavButtonProps) {
  // The two labels come from different namespaces, so both are loaded here and the keys below name
  // theirs.
  const { t } = useTranslation(['common', 'check-in']);
  const { theme } = useThemeContext();
  const colors = useSchemeColors();

  // Everything but `Dismiss` counts as `Back`, so the lookup in `icons` finds a name even for an
  // unexpected value.
  const kind = type === LeftNavType.Dismiss ? type : LeftNavType.Back;
  // The title on Android takes its colour from here too, so `color` changes both.
  const icon = { name: icons[hostPlatform][kind], size: iconSize, color: color ?? colors.text };
  const label = kind === 'dismiss' ? t('common:buttonTitleClose') : t('check-in:buttonTitleBack');

  // This branches on the host, like the icons, so that icon and layout belong to the same
  // platform.
  if (hostPlatform === 'android') {
    return (
      <View style={styles.row}>
        <View style={styles.android}>
          <KitTouchableIcon
            {...icon}
            disabled={disabled}
            onPress={onPress}
            buttonSize={40}
            aria-label={label}
          />
        </View>
        <KitText fontSize={18} color={icon.color} style={[styles.title, titleStyle]}>
          {shorten(title)}
        </KitText>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <KitTouchable
        aria-label={label}
        onPress={disabled ? undefined : onPress}
        underlayColor={theme ? colors.pressed : underlayColor}
        style={styles.highlight}>
        <View style={styles.icon}>
          <KitIcon {...icon} />
        </View>
      </KitTouchable>
    </View>
  );
}

/** Margin of the native headers, which is too large for our button. */
const headerInset = Platform.select({ ios: 12, android: KitSpacing.l, default: 0 });

/**
 * The negative margin pulls the row back over the header's own inset, by 12 on iOS. The highlight
 * then adds a smaller margin of its own, and the icon's padding widens the area that can be
 * touched.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginLeft: -headerInset },
  android: { marginRight: KitSpacing.l },
  title: { alignSelf: 'center' },
  highlight: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    borderRadius: KitRadius.xl,
    paddingVertical: 10,
    marginLeft: hostPlatform === 'ios' ? KitSpacing.s : 6,
  },
  icon: { paddingHorizontal: 10 },
});
