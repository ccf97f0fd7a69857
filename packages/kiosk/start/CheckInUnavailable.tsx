/*
 * Tells visitors that check-in is unavailable and offers a button to the settings. It doesn't
 * watch for events itself, so it won't move on when one opens. `CheckInStart` and `ChooseEvent`
 * lead here when they have no event.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { KitContainer, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { headerHeight } from '../header/CheckInNav';
import { KioskButton } from '../inputs/KioskButton';
import { useSettingsHandler } from '../settings';

/** Shown while no event is open. */
export function CheckInUnavailable() {
  const { t } = useTranslation('check-in');
  return (
    <KitContainer size="m" style={styles.page}>
      <KitText role="heading" extraBold black center fontSize={36}>
        {t('titleCheckInUnavailable')}
      </KitText>
      <KioskButton title={t('buttonTitleGoToSettings')} onPress={useSettingsHandler()} />
    </KitContainer>
  );
}

/**
 * The bottom padding lifts the centred content by half of `headerHeight`.
 */
const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.xxl,
    paddingBottom: headerHeight,
  },
});
