/*
 * Lists the household in groups and lets members tick who comes. It is controlled: a tap computes
 * a new list and passes it to onChange, and the tick appears when the parent sends that list back
 * as chosen. A person can't be ticked without a session, so a tap may lead to the session step
 * instead. The button hands over the whole list and is disabled while nobody is ticked.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { PersonCard } from '~/checkIn/PersonCard';
import type { PreCheckSelection } from '~/checkIn/preCheckPass';
import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import type { CheckInEvent, EventSession } from '~/service/EventsService';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

import { ChooserFrame } from './ChooserFrame';
import { findSelection, getGroups, toSelection } from './selections';

interface PeopleChooserProps {
  household: PeopleHousehold;
  event: CheckInEvent;
  /**
   * Sessions to fall back on for people who aren't ticked. They aren't ticks themselves.
   */
  suggestions: PreCheckSelection[];
  chosen: PreCheckSelection[];
  onChange(chosen: PreCheckSelection[]): void;
  /**
   * Gets the present ticks, too, so that the session step can return them.
   */
  onEditSession(profile: PeopleProfile, chosen: PreCheckSelection[]): void;
  onBack(): void;
  onSave(chosen: PreCheckSelection[]): void;
}

/**
 * The keys are the names of the groups from getGroups, so a new group needs a title here.
 */
const titles = { adults: 'titleAdults', children: 'titleChildren', guests: 'titleGuests' } as const;

/** Who of the household comes. */
export function PeopleChooser({
  household,
  event,
  suggestions,
  chosen,
  ...on
}: PeopleChooserProps) {
  const { t } = useTranslation(['check-in', 'common']);
  // A heading is drawn if there are several groups, or if the only one is that of the guests.
  const groups = getGroups(household, event);

  // Unticks a person, or ticks them with a session: the suggested one first, else the only one
  // there is. With three sessions and no suggestion there is nothing to add, so the session step
  // opens and the list stays as it is.
  function toggle(profile: PeopleProfile, sessions: readonly EventSession[]) {
    const current = findSelection(chosen, profile);
    // Compares by identity, so findSelection has to return the very object from the list, not a
    // copy.
    if (current) return on.onChange(chosen.filter(other => other !== current));
    const only = sessions.length === 1 ? toSelection(profile, sessions[0]) : undefined;
    const added = findSelection(suggestions, profile) ?? only;
    if (added) on.onChange([...chosen, added]);
    else on.onEditSession(profile, chosen);
  }

  return (
    <ChooserFrame
      title={t('titleChoosePeopleToCheckIn')}
      onBack={on.onBack}
      buttonTitle={t('common:buttonTitleSave')}
      isReady={chosen.length > 0}
      onSave={() => on.onSave(chosen)}>
      {groups.map(({ name, people, sessions }) => (
        <View key={name}>
          {(groups.length > 1 || name === 'guests') && (
            <KitText role="heading" bold black fontSize={14}>
              {t(titles[name])}
            </KitText>
          )}
          <View style={styles.cards}>
            {people.map((profile, index) => {
              // Undefined for people who aren't ticked. Their card can still show the title of the
              // suggested session, so members see what a tap would choose.
              const selection = findSelection(chosen, profile);
              return (
                <PersonCard
                  key={profile.id}
                  profile={profile}
                  index={index}
                  height={160}
                  isChild={name !== 'adults'}
                  isSelected={Boolean(selection)}
                  onSelect={() => toggle(profile, sessions)}
                  session={(selection ?? findSelection(suggestions, profile))?.['session.title']}
                  showSession={sessions.length > 1}
                  onEdit={sessions.length > 1 ? () => on.onEditSession(profile, chosen) : undefined}
                />
              );
            })}
          </View>
        </View>
      ))}
    </ChooserFrame>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: KitSpacing.m },
});
