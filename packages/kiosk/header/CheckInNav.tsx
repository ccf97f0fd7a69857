/*
 * Lays out the header buttons that a page asks for with flags: back on the left, the others at the
 * right edge. Each press leads to the router, to the settings handler or to a reset of the
 * check-in state. During a roll call, the buttons for starting over and for the settings stay
 * hidden even if the page asks for them.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { useRouter } from '~/kit/navigation/useRouter';
import { GetResponsiveEdgeSpacing, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import { useCheckInContext } from '../CheckInContext';
import { KioskButton } from '../inputs/KioskButton';
import { Routes } from '../navigation/Routes';
import { useSettingsHandler } from '../settings';
import { useActiveCheckInEvents } from '../useActiveCheckInEvents';

export interface HeaderButtons {
  /** "if-several-events" shows it only while people can choose between events. */
  back?: boolean | 'if-several-events';
  restart?: boolean;
  settings?: boolean;
  close?: boolean;
}

/**
 * Pages choose the buttons, and onClose matters only together with close.
 */
export interface CheckInNavProps extends HeaderButtons {
  /** Default: goes back. */
  onClose?(): void;
}

/** The header of the kiosk: round buttons without a bar. */
export function CheckInNav({ back, restart, settings, close, onClose }: CheckInNavProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const router = useRouter();
  const { sizeClassV2 } = useSizeClass();
  const openSettings = useSettingsHandler();
  const { isRollCall, resetCheckInState } = useCheckInContext();

  function startOver() {
    router.push(Routes.checkInStart);
    resetCheckInState();
  }

  return (
    <View style={[styles.header, { paddingHorizontal: GetResponsiveEdgeSpacing(sizeClassV2) }]}>
      {back === true && <BackButton />}
      {back === 'if-several-events' && <BackToEventsButton />}
      <View style={styles.buttons}>
        {restart && !isRollCall && (
          <HeaderButton icon="repeat" label={t('buttonTitleStartOver')} onPress={startOver} />
        )}
        {settings && !isRollCall && (
          <HeaderButton icon="settings" label={t('common:settings')} onPress={openSettings} />
        )}
        {close && (
          <HeaderButton
            icon="remove"
            label={t('common:buttonTitleClose')}
            onPress={onClose ?? router.back}
          />
        )}
      </View>
    </View>
  );
}

function BackButton() {
  const { t } = useTranslation('check-in');
  return <HeaderButton icon="back-ios" label={t('buttonTitleGoBack')} onPress={useRouter().back} />;
}

/**
 * A component of its own, so the hook for the events runs only on pages that ask for this variant.
 * With one event or none there is nothing to go back to, and no button appears.
 */
const BackToEventsButton = () => useActiveCheckInEvents().events.length > 1 && <BackButton />;

const HeaderButton = (props: { icon: IconName; label: string; onPress(): void }) => (
  <KioskButton
    small
    secondary
    icon={props.icon}
    aria-label={props.label}
    onPress={props.onPress}
    style={styles.button}
  />
);

/**
 * Shared with layouts that must match the header. CenteredStatus keeps the same space free at its
 * bottom: below the header of a window 800 high, its content lies between 120 and 680, so its
 * middle is at 400, the middle of the window.
 */
export const headerHeight = 120;

/**
 * With box-none the empty parts of the header let touches through to the views behind, while the
 * buttons still receive theirs. The automatic left margin keeps the group at the right edge even
 * when there is no back button.
 */
const styles = StyleSheet.create({
  header: {
    height: headerHeight,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  button: { alignSelf: 'center' },
  buttons: {
    flexDirection: 'row',
    gap: KitSpacing.m,
    marginLeft: 'auto',
    pointerEvents: 'box-none',
  },
});
