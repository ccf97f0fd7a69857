/*
 * Turns a household into sections of cards for adults, children and guests, and leaves out groups
 * for which the event has no sessions. The small functions card, adult and child build the props,
 * taking the selection, session and attendance from choices. Presses go to the parent, which
 * changes the choices and renders the list again.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useHouseholdMembers } from '~/checkIn/households';
import { useSessionTypes } from '~/checkIn/sessions';
import { KitContainer, KitInfoBanner, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import type { EventSession } from '~/service/EventsService';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

import { AddProfileCard } from '../cards/AddProfileCard';
import { ProfileCard } from '../cards/ProfileCard';
import { HeaderWithAction } from '../header/HeaderWithAction';
import type { Choices } from './useChoices';

interface HouseholdPeopleProps {
  household: PeopleHousehold;
  sessions: EventSession[];
  choices: Choices;
  /** How many of them are at the event now. */
  present: number;
  onSelect(profile: PeopleProfile): void;
  onChooseSession(profile: PeopleProfile): void;
  onAddPerson(): void;
  /** Absent if this kiosk prints no labels. */
  onReprint?(): void;
}

/** The people of a household for whom the event has sessions. */
export function HouseholdPeople({
  household,
  sessions,
  choices,
  present,
  onSelect,
  onChooseSession,
  onAddPerson,
  onReprint,
}: HouseholdPeopleProps) {
  const { t } = useTranslation('check-in');
  const { adults, children, childMembers, childGuests } = useHouseholdMembers(household);
  const { adultSessions, childSessions } = useSessionTypes(sessions);
  // Adults need both people and sessions to be shown. If not, the CheckInBar shows its adults'
  // pill instead.
  const hasAdults = adults.length > 0 && adultSessions.length > 0;
  // Kept apart from showsChildren: children without a session for them still count as children, so
  // the page doesn't ask to add one, though their cards are hidden.
  const hasChildren = children.length > 0;
  const showsChildren = hasChildren && childSessions.length > 0;

  const card = (profile: PeopleProfile) => {
    // An existing check-in wins over a choice: somebody checked in to one session shows that
    // session, even if getSession would return another. The comparison for isSelected is by
    // object, not by id, so a copy of a profile would look unselected.
    const checkIn = choices.getCheckIn(profile);
    return {
      profile,
      session: (checkIn?._embedded?.session ?? choices.getSession(profile))?.title,
      isSelected: choices.selected.includes(profile),
      isCheckedIn: Boolean(checkIn),
      onSelect: () => onSelect(profile),
    };
  };
  const adult = (profile: PeopleProfile) => {
    // The session can be edited only if there is more than one and the adult isn't checked in yet.
    // With a single session the card doesn't show it at all.
    const canChoose = adultSessions.length > 1 && !choices.getCheckIn(profile);
    return {
      ...card(profile),
      showSession: adultSessions.length > 1,
      onEditSession: canChoose ? () => onChooseSession(profile) : undefined,
    };
  };
  const child = (profile: PeopleProfile) => ({
    ...card(profile),
    isChild: true,
    showSession: childSessions.length > 1,
    // Unlike for adults, this is set for children who are checked in as well; the session is shown
    // only if there are several.
    onEditSession: () => onChooseSession(profile),
  });
  // Children need a heading only to set them apart from another section. Two child members without
  // guests or shown adults get none, but one guest is enough to bring it back.
  const needsHeading = hasAdults || childGuests.length > 0;

  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <KitContainer size="l" noFlex style={styles.page}>
        {hasChildren ? (
          <HeaderWithAction
            title={t('titleChoosePeopleToCheckIn')}
            actionTitle={t('buttonTitleAddPerson')}
            action={onAddPerson}
          />
        ) : (
          <HeaderWithAction title={t('titleAddAChildToCheckIn')} />
        )}
        {onReprint && present > 0 && (
          <KitInfoBanner
            icon="info"
            subtitle={t(present > 1 ? 'textAlreadyCheckedInPlural' : 'textAlreadyCheckedIn', {
              count: present,
            })}
            link={onReprint}
            linkTitle={t('titleReprintLabels')}
          />
        )}
        {hasAdults && (
          <Section title={t('titleAdults')}>
            {adults.map(profile => (
              <ProfileCard key={profile.id} {...adult(profile)} />
            ))}
          </Section>
        )}
        {showsChildren && childMembers.length > 0 && (
          <Section title={needsHeading ? t('titleChildren') : undefined}>
            {childMembers.map(profile => (
              <ProfileCard key={profile.id} {...child(profile)} />
            ))}
          </Section>
        )}
        {showsChildren && childGuests.length > 0 && (
          <Section title={t('titleGuests')}>
            {childGuests.map(profile => (
              <ProfileCard key={profile.id} {...child(profile)} isGuestProfile />
            ))}
          </Section>
        )}
        {!hasChildren && <AddProfileCard title={t('buttonTitleAddPerson')} onPress={onAddPerson} />}
      </KitContainer>
    </ScrollView>
  );
}

const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.section}>
    {title && (
      <KitText role="heading" bold black fontSize={24} lineHeight={32}>
        {title}
      </KitText>
    )}
    <View style={styles.cards}>{children}</View>
  </View>
);

/**
 * The check-in bar lies over the bottom of the page, so the padding of 160 lets the last cards
 * scroll out from under it.
 */
const styles = StyleSheet.create({
  page: { gap: KitSpacing.xl, paddingBottom: 160 },
  section: { gap: KitSpacing.l },
  /** The cards have a margin of their own. */
  cards: { flexDirection: 'row', flexWrap: 'wrap', margin: -KitSpacing.s },
});
