/*
 * Turns an event into a row of round icon buttons with captions. `getActions` decides which
 * buttons apply and what each does, and the component only draws that list. Sharing goes through
 * the app's `dispatch`, the calendar through `addToCalendar`.
 */
import { StyleSheet, View } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { addToCalendar } from './addToCalendar';
import { type EventDetailFeed, getEventSchedule, getEventShareAction } from './eventFeed';

/**
 * `id` is both the React key and the test id of a button, so it must be unique within a list.
 */
interface Action {
  id: string;
  icon: IconName;
  title: string;
  onPress(): void;
}

function getActions(event: EventDetailFeed): Action[] {
  const share = getEventShareAction(event);
  // Either `false` or the schedule itself, used only as a condition. An event without a schedule
  // has no date to put into a calendar, so it gets no button.
  const hasCalendar = hostPlatform !== 'web' && getEventSchedule(event);
  // The order here is the order on the screen. An event with a share action but no schedule gives
  // one button; one with neither gives an empty list.
  return [
    ...(share
      ? [
          {
            id: 'share',
            icon: 'share',
            title: 'Share',
            onPress: () => void dispatch(share),
          } as const,
        ]
      : []),
    ...(hasCalendar
      ? [
          {
            id: 'calendar',
            icon: 'calendar-add',
            title: 'Add to calendar',
            // the user has already seen the error
            onPress: () => void addToCalendar(event).catch(() => {}),
          } as const,
        ]
      : []),
  ];
}

/** Buttons to share the event and to add it to the device's calendar. */
export function EventActions({ eventDetail }: { eventDetail: EventDetailFeed }) {
  const colors = useSchemeColors();
  const actions = getActions(eventDetail);
  // Must stay below the hook, since React needs the same hooks to run in each render.
  if (!actions.length) return null;
  return (
    <View style={styles.row}>
      {actions.map(({ id, icon, title, onPress }) => (
        <View key={id} style={styles.action}>
          <KitTouchableIcon
            name={icon}
            buttonSize={44}
            enableScaleAnimation
            aria-label={title}
            testID={id}
            onPress={onPress}
            style={{ backgroundColor: colors.fill }}
          />
          <KitText aria-hidden center fontSize={14} color={colors.textStrong}>
            {title}
          </KitText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-around' },
  action: { flex: 1, alignItems: 'center', gap: KitSpacing.xs },
});
