/*
 * Shows the avatar button in the top bar and, anchored to it, at most one of two callouts. The
 * button measures its own place in the window after layout; both callouts wait for that and take
 * their anchor from it. The callout about the avatar comes first, and the one for the pre-check
 * can appear only while the other isn't due. A press opens the account menu of the current app as
 * a modal.
 */
import { type ComponentRef, Suspense, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { CALLOUT_KEY, NATIVE_EVENT_KEY } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { getEnvironment } from '~/kit/environment';
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { AnchoredCallout, KitAvatar, KitIcon } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';
import { EVerticalAlignAchor } from '~/kit/overlays/placeCallout';
import { useScreenshotAppKey } from '~/kit/ScreenshotContext';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';

import { BAR_BUTTON_ICON_SIZE_DEFAULT, BAR_BUTTON_ICON_SIZE_MAX, BarButton } from './BarButton';
import { barIconColors, useTopBarThemeContext } from './TopBarTheme';
import { useCallout } from './useCallout';
import { useIsOnMainScreen } from './useIsOnMainScreen';

/**
 * The code of this callout is imported only when it is first needed, which is why it is rendered
 * inside Suspense.
 */
const PreCheckCallout = loadOnUse(() => import('./PreCheckCallout'));

const openAccountMenu = (appKey: string) =>
  void dispatch({
    handler: 'blockPage',
    url: `${getEnvironment().feedsService}/menu/account/${appKey}`,
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    fallbackResource: 'accountMenu',
    nativeEventKey: NATIVE_EVENT_KEY.ACCOUNT_MENU,
    presentationStyle: 'modal',
    topBarStyle: 'hidden',
    theme: 'light',
  });

/** The user's photo, which opens the account menu. */
export function AccountMenuButton() {
  const { t } = useTranslation(['account', 'giving']);
  const { app, user } = useShellContext();
  const { colorForTopBarScheme } = useTopBarThemeContext();
  const isScreenshot = Boolean(useScreenshotAppKey());
  const isPhone = useSizeClass().sizeClassV2 < SizeClassV2.M;
  const hasPreCheck = useFeatureFlag(UNLEASH_TOGGLES.CHECKIN_PRECHECK).isEnabled;
  const isOnMain = useIsOnMainScreen();
  const { showCallout, dismissCallout } = useCallout(CALLOUT_KEY.ACCOUNT_MENU_BUTTON);
  // Refers to the view around the button, since that is what gets measured.
  const button = useRef<ComponentRef<typeof View>>(null);
  /** The place of the button on the whole screen. */
  const [frame, setFrame] = useState({ x: 0, y: 0, width: 0, height: 0 });

  // The width is 0 until the first measurement. Without this check a callout would point at the
  // top left corner of the screen.
  const isPlaced = frame.width > 0;
  // Both callouts depend on this value, one on true and the other on false, which keeps them from
  // showing together.
  const isAvatarCalloutDue = showCallout && !isScreenshot;
  // What the two callouts share. They point at the middle of the button: with x 340 and width 48,
  // anchorX is 364. Each sets its own anchorY, as a part of the button's height: with y 40 and
  // height 56, dividing by 1.4 gives 80, a point inside the lower half of the button.
  const calloutProps = {
    verticalAlignAnchor: EVerticalAlignAchor.TOP,
    anchorX: frame.x + frame.width / 2,
    underlayColor: KitColors.N1000,
    delay: 300,
    animate: true,
    fullScreenModal: true,
    themed: true,
  };
  // Guests have no profile, so all four are undefined for them. The nickname below needs both
  // names; with only one it is left out.
  const { firstName, lastName, photoUrl, initials } = user?.profile ?? {};
  // onLayout itself reports a place relative to the parent, so it serves only as the signal to
  // measure in the window. Without an app key the button has no press handler, as the menu's
  // address contains the key. The user's id as key mounts the pre-check callout anew when the user
  // changes.
  return (
    <View ref={button} style={styles.frame}>
      <BarButton
        aria-label={t('giving:pageTitleAccount')}
        onPress={app.appKey ? () => openAccountMenu(app.appKey) : undefined}
        onLayout={() =>
          button.current?.measureInWindow((x, y, width, height) =>
            setFrame({ x, y, width, height }),
          )
        }>
        <KitAvatar
          size={BAR_BUTTON_ICON_SIZE_MAX}
          imageUrl={photoUrl}
          initials={initials}
          nickname={firstName && lastName ? `${firstName} ${lastName}` : undefined}
          IconComponent={
            <View style={[styles.icon, user && { backgroundColor: KitColors.N200 }]}>
              <KitIcon
                name="person-circle"
                size={BAR_BUTTON_ICON_SIZE_DEFAULT}
                color={colorForTopBarScheme(barIconColors)}
              />
            </View>
          }
        />
      </BarButton>
      {isPlaced && isAvatarCalloutDue && (
        <AnchoredCallout
          {...calloutProps}
          dismiss={dismissCallout}
          body={t('avatarCallout')}
          anchorY={frame.y + frame.height / 1.4}
          calloutPadding={12}
          customStyles={styles.callout}
        />
      )}
      {isPlaced && !isAvatarCalloutDue && isPhone && isOnMain && hasPreCheck && user && (
        <Suspense>
          <PreCheckCallout
            {...calloutProps}
            key={user.id}
            title={t('precheckCallout')}
            body={t('precheckCalloutBody')}
            icon="qr-code"
            anchorY={frame.y + frame.height / 1.2}
          />
        </Suspense>
      )}
    </View>
  );
}

/**
 * Half the size as radius makes the icon's background a circle.
 */
const styles = StyleSheet.create({
  frame: { flex: 1 },
  icon: {
    width: BAR_BUTTON_ICON_SIZE_MAX,
    height: BAR_BUTTON_ICON_SIZE_MAX,
    borderRadius: BAR_BUTTON_ICON_SIZE_MAX / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  callout: { maxWidth: 266 },
});
