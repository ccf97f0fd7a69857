/*
 * Shows the app's icon and name in the bar and, where switching is possible, makes them a button
 * that opens the app switcher. The same content goes into either a pressable or a plain row.
 * Whether the switcher is open is kept here and passed down to the modal, which reports back when
 * it closes.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { FavoriteAppsProvider } from '~/app/FavoriteAppsContext';
import { getMemberAppsContext, useRootAppContext } from '~/app/RootAppContext';
import { KitAppIcon, KitIcon, KitText } from '~/kit/KitComponents';
import { useScreenshotAppKey } from '~/kit/ScreenshotContext';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { AppSwitcherModal } from './AppSwitcherModal';
import { BAR_BUTTON_ICON_SIZE_DEFAULT, BAR_BUTTON_ICON_SIZE_MAX } from './BarButton';
import { barIconColors, useTopBarThemeContext } from './TopBarTheme';

interface TitleViewProps {
  /** False in an app that belongs to no other: then there is nothing to switch to. */
  appSwitcherEnabled: boolean;
  /**
   * Decides only about the arrow in screenshots; the switch itself depends on
   * `appSwitcherEnabled`.
   */
  rootAppKey?: string;
}

/** The icon and the name of the app. A press leads to the other apps of the church. */
export function TitleView({ appSwitcherEnabled, rootAppKey }: TitleViewProps) {
  const { t } = useTranslation('search');
  const { app } = useShellContext();
  // Goes into the label for screen readers, as the arrow is hidden from them.
  const memberApps = t('tabTitle', { context: getMemberAppsContext(useRootAppContext()) });
  const { colorForTopBarScheme } = useTopBarThemeContext();
  const screenshotAppKey = useScreenshotAppKey();
  const [isOpen, setOpen] = useState(false);
  const color = colorForTopBarScheme(barIconColors);
  // In a screenshot the arrow appears just for the root app. With root 'a', a screenshot key 'b'
  // hides it and 'a' keeps it; without a screenshot key `appSwitcherEnabled` decides alone. The
  // row can be pressed in either case.
  const hasArrow = appSwitcherEnabled && (!screenshotAppKey || screenshotAppKey === rootAppKey);
  // An empty short title falls back to the full one too.
  const name = app.appStoreInfo.short_app_title || app.title;
  const title = (
    <>
      <KitAppIcon size={BAR_BUTTON_ICON_SIZE_MAX} imageUrl={app.branding?.mobileIcon} />
      <KitText bold fontSize={16} numberOfLines={1} color={color} style={styles.title}>
        {name}
      </KitText>
      {hasArrow && (
        <View aria-hidden style={styles.arrow}>
          <KitIcon name="arrow-down" size={BAR_BUTTON_ICON_SIZE_DEFAULT} color={color} />
        </View>
      )}
    </>
  );
  // The modal is mounted in both cases, but only the pressable row can open it. The favourites
  // provider surrounds the modal alone, so the title doesn't depend on it.
  return (
    <>
      {appSwitcherEnabled ? (
        <TouchableOpacity
          role="button"
          aria-label={`${name}, ${memberApps}`}
          onPress={() => setOpen(true)}
          style={styles.row}>
          {title}
        </TouchableOpacity>
      ) : (
        <View style={styles.row}>{title}</View>
      )}
      <FavoriteAppsProvider>
        <AppSwitcherModal isVisible={isOpen} onClose={() => setOpen(false)} />
      </FavoriteAppsProvider>
    </>
  );
}

/**
 * The name may shrink, so a long one is cut to its single line and leaves room for the arrow.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, marginLeft: KitSpacing.s, marginRight: KitSpacing.xs },
  arrow: { top: 2 },
});
