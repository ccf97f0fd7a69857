/*
 * Fills the height of a screen with an explanation of an error. A 401 or 403 without a user token
 * leads to a login button; every other case shows a title, a text and the code, with a retry
 * button if there is a `callback`. The map of icons also decides which codes have their own texts.
 * `Pulse` animates the icon where there is one.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitButton, KitIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitSpacing } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { SCREEN_HEIGHT } from '~/kit/utilities/screenSize';

import type { BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { useBlockPageContext } from '../page/BlockPageContext';
import { TopShade } from '../page/TopShade';

interface ErrorBlockProps extends BlockProps {
  /** The error code: an HTTP status, or any value from the page's data. */
  error?: unknown;
  /** Called when the user presses "Try Again". */
  callback?(): void;
}

/** Error codes that have their own texts, and their icons. */
const icons = new Map<unknown, IconName | undefined>([
  [504, 'bolt'],
  [505, 'bolt'],
  [550, undefined],
]);

/** Explains an error to the user, and offers to try again, or to log in where that is missing. */
export function ErrorBlock({
  error,
  callback,
  horizontalSpacing,
  insetStyle,
  ...spacings
}: ErrorBlockProps) {
  const { t } = useTranslation(['blocks', 'common']);
  const { tokens, dispatchEvent } = useShellContext();
  // eslint-disable-next-line no-restricted-syntax -- this is an error code, not an answer
  const isSignedOut = (error === 401 || error === 403) && !tokens.user;
  const colors = useSchemeColors();
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  // The retry button takes its spinner from the page's refresh, since `callback` returns nothing
  // to wait for.
  const { isBlockPageRefreshing } = useBlockPageContext();

  const icon = icons.get(error);
  // Asks `has` rather than looking at the icon, because 550 has its own texts but no icon. Keys
  // match strictly: the number 504 finds its texts, while the string "504" gets the default ones,
  // as does 404.
  const texts = icons.has(error) ? (error as 504 | 505 | 550) : 'default';
  // `insetStyle` comes last, so it wins over the box and the margins where they set the same
  // property.
  const style = [
    styles.box,
    { marginHorizontal: edgeSpacing },
    getBlockMargins(spacings),
    insetStyle,
  ];

  // A user who has a token and still gets a 401 or 403 skips this branch and sees the default
  // texts, as logging in again isn't what is missing.
  if (isSignedOut)
    return (
      <View style={style}>
        <KitText h1 center role="heading" marginTop={KitSpacing.l}>
          {t('errors.505.title')}
        </KitText>
        <KitButton
          small
          title={t('common:buttonTitleLogInOrSignUp')}
          onPress={() => dispatchEvent({ type: 'AUTHENTICATE_USER', openInNewTab: true })}
          marginTop={KitSpacing.xl}
          style={styles.button}
        />
      </View>
    );
  return (
    <View role="alert">
      <TopShade />
      <View style={style}>
        {icon && (
          <Pulse>
            <KitIcon name={icon} size={64} color={colors.text} />
          </Pulse>
        )}
        <KitText h1 center marginTop={KitSpacing.l}>
          {t(`errors.${texts}.title`)}
        </KitText>
        <KitText center fontSize={18} lineHeight={24} marginTop={KitSpacing.s}>
          {t(`errors.${texts}.body`)}
        </KitText>
        <KitText center fontSize={12} marginTop={KitSpacing.m}>
          {t('errors.errorCode', { error })}
        </KitText>
        {callback && (
          <KitButton
            secondary
            small
            title="Try Again"
            isLoading={isBlockPageRefreshing}
            onPress={callback}
            marginTop={KitSpacing.xl}
            style={styles.button}
          />
        )}
      </View>
    </View>
  );
}

/** Fades its children out and in, again and again. */
function Pulse({ children }: { children: ReactNode }) {
  // The initialiser function creates the value once. A new one on each render would restart the
  // effect and make the icon jump.
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const ease = Easing.inOut(Easing.ease);
    // One round goes from 1 down to 0.2 and back to 1. It ends where it began, so the loop repeats
    // without a jump.
    const pulse = Animated.loop(
      Animated.sequence([0.2, 1].map(value => createAnimation(opacity, value, 2000, ease))),
    );
    pulse.start();
    // Without this the loop would run on after the icon has gone.
    return () => pulse.stop();
  }, [opacity]);
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: 650,
    height: SCREEN_HEIGHT,
  },
  button: { alignSelf: 'center' },
});
