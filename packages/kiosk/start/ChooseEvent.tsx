/*
 * Lists the open events and stores the chosen one in the check-in context before the profile
 * search opens. The page can be reached before the events have loaded, so it first shows a loader.
 * If the loaded list leaves no choice, the page replaces itself: with the search for one event, or
 * with the unavailable page for none.
 */
import { StackActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getDeviceTimeZone, inZone } from '~/kit/dates';
import { dateFormatRange } from '~/kit/dates/range';
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { KitContainer, KitListItem, KitLoader, KitText } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { useRouter } from '~/kit/navigation/useRouter';
import type { CheckInEvent } from '~/service/EventsService';

import { useCheckInContext } from '../CheckInContext';
import { headerHeight } from '../header/CheckInNav';
import { Routes } from '../navigation/Routes';
import { useActiveCheckInEvents } from '../useActiveCheckInEvents';
import { KioskFooter } from './KioskFooter';
import { PreCheckButton } from './PreCheckButton';

/** The choice between several open events. */
export function ChooseEvent() {
  const { t } = useTranslation('check-in');
  const isFocused = useIsFocused();
  const { events, loading } = useActiveCheckInEvents();
  const { setEvent } = useCheckInContext();
  const { push } = useRouter();
  const { dispatch } = useNavigation();
  const { isEnabled: hasPreCheck } = useFeatureFlag(UNLEASH_TOGGLES.CHECKIN_PRECHECK);

  // Pushes rather than replaces, so that people can come back here and pick another event.
  const choose = (event: CheckInEvent) => {
    setEvent(event);
    push(Routes.searchProfile);
  };
  /** Replaces this page, or people who go back to it would be sent on again. */
  const goOn = useEffectEvent(() => {
    if (events.length) setEvent(events[0]);
    // `replace` takes the name of a screen, unlike `push`, which gets an entry of `Routes`.
    dispatch(StackActions.replace(events.length ? 'SearchProfile' : 'CheckInUnavailable'));
  });
  // Loading counts as a choice, because an empty list means nothing until the answer is there.
  const hasChoice = loading || events.length > 1;
  // Waits for focus, so a list that shrinks to one event while another page is on top doesn't
  // navigate beneath it. The effect runs again when this page is back in front. `goOn` is an
  // effect event and reads the current events without being a dependency.
  useEffect(() => {
    if (isFocused && !hasChoice) goOn();
  }, [isFocused, hasChoice]);

  // Covers loading as well as the moment before the page is replaced. With two or more events the
  // list stays visible even during a reload.
  if (events.length < 2) return <KitLoader style={styles.loader} />;
  return (
    <View style={styles.page}>
      <KitContainer size="l">
        <KitList
          data={events}
          keyExtractor={({ id }) => id}
          showsVerticalScrollIndicator={false}
          ListHeaderComponent={
            <KitText role="heading" extraBold black fontSize={36} lineHeight={44}>
              {t('titleChooseEvent')}
            </KitText>
          }
          ListFooterComponent={<View style={styles.end} />}
          renderItem={({ item: event }) => (
            <KitListItem
              title={event.title}
              titleFontSize={24}
              subtitle={describeTime(event)}
              subtitleFontSize={18}
              iconSize={24}
              minHeight={96}
              onPress={() => choose(event)}
            />
          )}
        />
      </KitContainer>
      {hasPreCheck && (
        <KioskFooter>
          <PreCheckButton />
        </KioskFooter>
      )}
    </View>
  );
}

/**
 * Leaves out the date for an event that starts today in the time zone of the device. One that
 * began yesterday and is still open shows its date.
 */
const describeTime = ({ start_at, end_at, timezone, all_day }: CheckInEvent) =>
  dateFormatRange({
    startDate: start_at,
    endDate: end_at,
    timezone,
    allDay: all_day,
    convertToLocal: true,
    timeOnly: inZone(start_at, getDeviceTimeZone()).isSame(new Date(), 'day'),
  });

/**
 * `end` is empty space below the last event, so that it can be scrolled clear of the footer, which
 * floats over the list.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  loader: { flex: 1, alignSelf: 'center', paddingBottom: headerHeight },
  end: { height: 160 },
});
