/*
 * Shows one security code full screen, for use at check-out, above a scrollable white sheet with
 * the people checked in under it. The list comes from `people`, while `group.records` supplies the
 * check-in time for the banner and the session title for each row. The two are joined by end-user
 * id, so both have to describe the same check-ins. It keeps no state of its own and leaves through
 * `onClose`.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { getFullName } from '~/checkIn/households';
import {
  KitAvatar,
  KitInfoBanner,
  KitListItem,
  KitText,
  KitTouchableIcon,
} from '~/kit/KitComponents';
import { OnWhite } from '~/kit/OnWhite';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import type { CheckInEvent } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';

import { CodeBox } from './CodeBox';
import type { CodeGroup } from './codeGroups';
import { describeTime } from './describeTime';

interface PreCheckSecurityCodeSummaryProps {
  /**
   * Needs at least one record, because the banner reads `records[0].created_at` without a check.
   * `groupByCode` meets this, as it creates a group only together with a check-in. Its order puts
   * the oldest record first, so the banner shows the earliest time.
   */
  group: CodeGroup;
  people: PeopleProfile[];
  event: CheckInEvent;
  color: string;
  onClose(): void;
}

/** A security code with everybody who was checked in under it. */
export function PreCheckSecurityCodeSummary({
  group,
  people,
  event,
  color,
  onClose,
}: PreCheckSecurityCodeSummaryProps) {
  const { t } = useTranslation('check-in');
  // The top inset pads the page, but the bottom one pads the scrolled content, so the last row can
  // be scrolled clear of it while the sheet still reaches the edge.
  const { top, bottom } = useSafeAreaInsets();
  const { code, records } = group;
  // With a single session, or none embedded, the rows get no subtitle: a title helps only where
  // people can be in different sessions.
  const hasSessions = (event._embedded?.sessions ?? []).length > 1;

  // Takes the first record that matches the person, which is their oldest in this group. Without a
  // match or a snapshot the result is undefined and the row has no subtitle.
  const getSession = (profile: PeopleProfile) =>
    records.find(record => endUserIdOf(record) === endUserIdOf(profile))?._embedded?.[
      'session-snapshot'
    ]?.title;

  return (
    <View style={[styles.page, { backgroundColor: color, paddingTop: top }]}>
      <KitTouchableIcon
        name="back-ios"
        size={20}
        buttonSize={48}
        color={KitColors.N0}
        aria-label={t('buttonTitleGoBack')}
        onPress={onClose}
      />
      <View style={styles.code}>
        <KitText role="heading" white bold center fontSize={20}>
          {t('textSecurityCodeLowerCase')}
        </KitText>
        <KitText white center>
          {t('textShowDuringCheckOut')}
        </KitText>
        <CodeBox code={code} />
      </View>
      <OnWhite>
        <ScrollView
          style={styles.sheet}
          contentContainerStyle={[styles.people, { paddingBottom: bottom + KitSpacing.l }]}>
          <KitInfoBanner
            icon="check"
            iconColor={KitColors.G300}
            title={t('textCheckedIn')}
            subtitle={`${event.title} • ${describeTime(records[0].created_at, event)}`}
          />
          <KitText role="heading" bold black fontSize={20} marginTop={KitSpacing.xl}>
            {t('textPeople')}
          </KitText>
          {people.map(profile => (
            <KitListItem
              key={profile.id}
              ImageComponent={
                <KitAvatar
                  size={36}
                  nickname={getFullName(profile)}
                  imageUrl={createImageUrl(profile._embedded?.photo?.id)}
                />
              }
              title={getFullName(profile)}
              capitalizeTitles={false}
              subtitle={hasSessions ? getSession(profile) : undefined}
              minHeight={80}
            />
          ))}
        </ScrollView>
      </OnWhite>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  code: { alignItems: 'center', gap: KitSpacing.xs, paddingBottom: KitSpacing.xl },
  sheet: {
    flex: 1,
    borderTopLeftRadius: 18,
    borderTopRightRadius: 18,
    backgroundColor: KitColors.N0,
  },
  people: { padding: KitSpacing.l },
});
