/*
 * Shows the invitation to check in over the drifting picture, keeps the display awake and keeps
 * the list of open events fresh. A touch turns that list into a route: straight to the profile
 * search for a single event, to the choice for several or while loading, and to the unavailable
 * page for none. The list is loaded again when the page regains focus and through `useOnReturn`.
 */
import { useIsFocused } from '@react-navigation/native';
import { useKeepAwake } from 'expo-keep-awake';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import { useIsInForeground } from '~/kit/hooks/useIsInForeground';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { KitBrandIcon, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { useCheckInContext } from '../CheckInContext';
import { CheckInNav, headerHeight } from '../header/CheckInNav';
import { Routes } from '../navigation/Routes';
import { useActiveCheckInEvents } from '../useActiveCheckInEvents';
import { AttractPicture } from './AttractPicture';

/** The page between two visits. A touch anywhere begins the check-in. */
export function CheckInStart() {
  const { t } = useTranslation('check-in');
  const { branding } = useShellContext().app;
  const isFocused = useIsFocused();
  // The page stays mounted beneath the ones it pushes, so focus decides whether it watches for
  // events.
  const { events, loading, refresh } = useActiveCheckInEvents({ isWatching: isFocused });
  const { setEvent } = useCheckInContext();
  const { push } = useRouter();
  // a browser lets the display sleep once the page was hidden, so ask again after that
  useKeepAwake(`start ${useIsInForeground()}`, { suppressDeactivateWarnings: true });
  useOnReturn(refresh);
  // The callback also runs when focus is lost, and the condition limits the refresh to gaining it.
  useOnChange(isFocused, () => isFocused && refresh());

  function begin() {
    // One touch fires both `onPressIn` and `onPress`. Once the first has opened another page, this
    // one is out of focus and the second does nothing.
    if (!isFocused) return;
    // While loading, the number of events isn't settled. `ChooseEvent` waits for it and goes on by
    // itself if there is no choice to make.
    if (loading || events.length > 1) return push(Routes.chooseEvent);
    if (!events.length) return push(Routes.checkInUnavailable);
    // The route doesn't carry the event, so it goes into the check-in context before the search
    // page opens.
    setEvent(events[0]);
    push(Routes.searchProfile);
  }

  return (
    <View style={[styles.page, { backgroundColor: branding?.iconBackgroundColor }]}>
      <AttractPicture />
      <Pressable
        role="button"
        onPressIn={begin}
        // for keyboards and screen readers
        onPress={begin}
        style={styles.touchArea}>
        <KitBrandIcon
          size={96}
          imageUrl={branding?.brandLogo}
          backgroundColor={branding?.iconBackgroundColor}
        />
        <KitText extraBold white center fontSize={64} lineHeight={72} style={styles.invitation}>
          {t('textTouchToCheckIn')}
        </KitText>
      </Pressable>
      <View style={styles.header}>
        <CheckInNav settings />
      </View>
    </View>
  );
}

/**
 * The header lies over the touch area. With `box-none`, touches beside its own controls still
 * reach the area below and begin the check-in.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  touchArea: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.xl,
    padding: KitSpacing.xl,
    paddingBottom: headerHeight,
    backgroundColor: 'rgba(0, 0, 0, 0.08)',
  },
  /** Readable on any picture. */
  invitation: {
    textShadowColor: 'rgba(0, 0, 0, 0.4)',
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 24,
  },
  header: { position: 'absolute', top: 0, right: 0, left: 0, pointerEvents: 'box-none' },
});
