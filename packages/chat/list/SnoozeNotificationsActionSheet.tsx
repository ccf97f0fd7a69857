/*
 * Shows a sheet whose rows depend on whether the notifications are silenced now: either several
 * durations or a single row that ends the snooze. It keeps no state of its own. A press reports
 * the duration to the caller and closes the sheet, and the caller supplies the new state through
 * the props.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitModal, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { getSnoozeUntilText, Time } from './snoozeText';

interface SnoozeNotificationsActionSheetProps {
  isActionSheetVisible: boolean;
  setIsActionSheetVisible(isVisible: boolean): void;
  /**
   * Decides between the two sets of rows and also the text above them. If it is true while
   * snoozedUntil is null, the sentence is completed with an empty string.
   */
  isSnoozed: boolean;
  /** In milliseconds. */
  snoozedUntil: number | null;
  /** Called with the duration in milliseconds, or with 0 to turn the notifications on again. */
  onSnooze(duration: number): void;
}

/** Offers to silence the notifications for a while, or to turn them on again. */
export function SnoozeNotificationsActionSheet(props: SnoozeNotificationsActionSheetProps) {
  const { isActionSheetVisible, setIsActionSheetVisible, isSnoozed, snoozedUntil, onSnooze } =
    props;
  const { t } = useTranslation(['messaging', 'common']);

  // Each duration counts from the moment of the press: 'tomorrow' is 24 hours, so at 10:00 it
  // lasts until 10:00 the next day. 'manual' is really 365 days. getSnoozeUntilText describes an
  // end more than two days ahead as lasting until the user turns them back on, so a new duration
  // above 48 hours would get that text too.
  const choices = isSnoozed
    ? [{ id: 'off', duration: 0, text: t('messaging:turnOnNotifications') }]
    : [
        { id: '30m', duration: 30 * Time.Minute, text: t('common:numMinutes', { count: 30 }) },
        { id: '1h', duration: Time.Hour, text: t('common:numHours', { count: 1 }) },
        { id: '2h', duration: 2 * Time.Hour, text: t('common:numHours', { count: 2 }) },
        { id: 'tomorrow', duration: 24 * Time.Hour, text: t('common:numHours', { count: 24 }) },
        { id: 'manual', duration: 365 * Time.Day, text: t('messaging:untilITurnThemBackOn') },
      ];

  return (
    <KitModal visible={isActionSheetVisible} setVisible={setIsActionSheetVisible}>
      <View testID="snooze-notifications-action-sheet">
        <KitText gray fontSize={14} testID={isSnoozed ? 'snoozed-until-text' : undefined}>
          {isSnoozed
            ? t('messaging:notificationsSilencedUntil', {
                snoozedUntilStr: snoozedUntil ? getSnoozeUntilText(snoozedUntil) : '',
              })
            : t('messaging:silenceNotifications')}
        </KitText>
        {choices.map(({ id, duration, text }) => (
          <KitTouchable
            key={id}
            noRadius
            testID={`snooze-${id}`}
            onPress={() => {
              // The sheet does not wait for a result. It closes at once, even if the change fails
              // later.
              onSnooze(duration);
              setIsActionSheetVisible(false);
            }}>
            <View style={styles.row}>
              <KitText black fontSize={16}>
                {text}
              </KitText>
            </View>
          </KitTouchable>
        ))}
      </View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, justifyContent: 'center', paddingVertical: KitSpacing.s },
});
