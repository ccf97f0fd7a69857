/*
 * Draws the left header button in the style of the host platform, with an icon and label that
 * follow its type. Android gets a touchable icon with an optional title beside it, while the other
 * hosts get a highlighted icon alone. Without a handler from the caller, the Dismiss type falls
 * back to dismissChat.
 */
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import { updateUnread } from '~/chatCore/sdk/messageFunctions';
import { hostPlatform } from '~/kit/host';
import { KitIcon, KitText, KitTouchable, KitTouchableIcon } from '~/kit/KitComponents';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/**
 * Back has no default handler, so a Back button without onPress does nothing when pressed.
 */
export enum ChatLeftNavType {
  Back,
  Dismiss,
}

/** Closes the chat. */
export function dismissChat() {
  // The modal goes first, and the unread update isn't awaited, so closing doesn't wait for it.
  dismissHostedModal();
  void updateUnread();
}

/**
 * Android has no entry because its branch returns before this table is read.
 */
const icons = {
  ios: { [ChatLeftNavType.Back]: 'back-ios', [ChatLeftNavType.Dismiss]: 'close' },
  web: { [ChatLeftNavType.Back]: 'bar-back-android', [ChatLeftNavType.Dismiss]: 'remove' },
} as const;

const maxTitleLength = 26;

/**
 * The dots count towards the limit: 26 characters stay whole, while 27 become the first 23 plus
 * three dots, 26 again.
 */
const shorten = (title: string) =>
  title.length > maxTitleLength ? `${title.slice(0, maxTitleLength - 3)}...` : title;

interface ChatLeftNavButtonProps {
  type: ChatLeftNavType;
  /** Shown beside the icon, on Android only. */
  title?: string;
  /** By default, `Dismiss` closes the chat. */
  onPress?(): void;
  disabled?: boolean;
  color?: string;
  underlayColor?: string;
}

/** The left button in the headers of the chat. */
export function ChatLeftNavButton({
  type,
  title = '',
  onPress = type === ChatLeftNavType.Dismiss ? dismissChat : undefined,
  disabled = false,
  color = KitColors.N900,
  underlayColor = KitColors.N100,
}: ChatLeftNavButtonProps) {
  const { t } = useTranslation(['common', 'check-in']);
  const label =
    type === ChatLeftNavType.Dismiss ? t('common:buttonTitleClose') : t('check-in:buttonTitleBack');

  if (hostPlatform === 'android') {
    return (
      <View style={styles.row}>
        <KitTouchableIcon
          name="bar-back-android"
          color={color}
          buttonSize={40}
          disabled={disabled}
          onPress={onPress}
          aria-label={label}
        />
        {title !== '' && (
          <KitText bold fontSize={18} color={color} style={styles.title}>
            {shorten(title)}
          </KitText>
        )}
      </View>
    );
  }
  // KitTouchable gets no disabled flag here; leaving out onPress is what turns the button off.
  return (
    <View style={styles.row}>
      <KitTouchable
        aria-label={label}
        onPress={disabled ? undefined : onPress}
        underlayColor={underlayColor}
        style={styles.highlight}>
        <View style={styles.icon}>
          <KitIcon name={icons[hostPlatform][type]} size={20} color={color} />
        </View>
      </KitTouchable>
    </View>
  );
}

/** A browser that plays a phone has no native header, whose margin is too large for our button. */
const headerInset = Platform.OS === 'web' && hostPlatform !== 'web' ? 0 : 12;

/**
 * The negative margin pulls the button 12 to the left to offset the native header's margin. Where
 * headerInset is 0 the row stays where it is.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginLeft: -headerInset },
  title: { alignSelf: 'center' },
  highlight: {
    borderRadius: KitRadius.xl,
    paddingVertical: 10,
    marginLeft: hostPlatform === 'web' ? KitSpacing.l : KitSpacing.s,
  },
  icon: { paddingHorizontal: 10 },
});
