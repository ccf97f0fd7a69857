/*
 * Lays out the sessions of an event as a wrapping grid of cards, in the order that sortSessions
 * gives, and opens the roll of the one that is pressed.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { describeAudience, sortSessions } from '~/checkIn/sessions';
import { KitListItem } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import type { EventSession } from '~/service/EventsService';

import { Routes } from '../navigation/Routes';

/** The rooms of an event, each with the number of people in it. A press opens its roll. */
export function SessionsList({ sessions }: { sessions: EventSession[] }) {
  const { t } = useTranslation('check-in');
  // The id is encoded for the address, so that a character such as & can't end the parameter
  // early.
  const { push } = useRouter();
  // A single session takes the full width. From two on, each takes 49%, so three make a row of two
  // and one card at the start of the next. A session without a count shows 0.
  return (
    <View style={styles.grid}>
      {sortSessions(sessions).map(session => (
        <View key={session.id} style={{ width: sessions.length > 1 ? '49%' : '100%' }}>
          <KitListItem
            title={session.title}
            capitalizeTitles={false}
            titleFontSize={18}
            subtitle={describeAudience(session, t)}
            subtitleFontSize={16}
            count={session.active_check_in_count ?? 0}
            showRightIconOnAndroid
            iconColor={KitColors.N500}
            minHeight={80}
            fullBorder
            fullBorderStyle={styles.corners}
            setContentMargin
            onPress={() => push(`${Routes.session}?sessionId=${encodeURIComponent(session.id)}`)}
            style={styles.corners}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 18,
    marginVertical: KitSpacing.m,
  },
  corners: { borderRadius: KitRadius.l },
});
