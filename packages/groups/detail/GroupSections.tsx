/*
 * Holds the plain sections of a group's page, all drawn from the group record without loading
 * anything. Each one renders nothing when its data is empty, so the page can place them without
 * checks and no heading stands over a blank space. They share the Section frame, which GroupPlace
 * uses too.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitListItem, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import { constructGroupSchedule } from '~/listItems/groupSchedule';

import { type Group, isManager } from '../groupRecords';

/** A part of a group's page. */
export const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.section}>
    {title && (
      <KitText role="heading" aria-level={2} bold color={KitColors.N900}>
        {title}
      </KitText>
    )}
    {children}
  </View>
);

interface SectionProps {
  group: Group;
}

/**
 * Without the label the text still appears; only the heading is left out, and Section then draws
 * no title.
 */
export function GroupDescription({ group, hasLabel }: SectionProps & { hasLabel: boolean }) {
  const { t } = useTranslation('groups');
  return group.description ? (
    <Section title={hasLabel ? t('labelDescription') : undefined}>
      <KitText expandable numberOfLines={4}>
        {group.description}
      </KitText>
    </Section>
  ) : null;
}

export function GroupManagers({ group }: SectionProps) {
  const { t } = useTranslation('groups');
  // Only members embedded in the group record are looked at, so a manager who isn't among them
  // doesn't appear.
  const people = (group._embedded?.['group-members'] ?? [])
    .filter(isManager)
    .flatMap(({ id, _embedded }) => {
      const profile = _embedded?.['end-user']?._embedded?.profiles?.[0];
      // A manager without a profile has neither name nor photo to show and is skipped. If nobody
      // remains, the whole section goes.
      if (!profile) return [];
      // Missing parts are dropped before joining, so "Ann" without a last name becomes "Ann" with
      // no trailing space.
      const name = [profile.first_name, profile.last_name].filter(Boolean).join(' ');
      return { id, name, photo: createImageUrl(profile._embedded?.photo?.id) };
    });
  return people.length ? (
    <Section title={t('labelGroupManagers')}>
      <View>
        {people.map(({ id, name, photo }) => (
          <KitListItem
            key={id}
            title={name}
            ImageComponent={<KitAvatar size={36} imageUrl={photo} nickname={name} />}
          />
        ))}
      </View>
    </Section>
  ) : null;
}

export function GroupSchedule({ group }: SectionProps) {
  const { t } = useTranslation('schedule');
  // An empty schedule hides the section together with its heading.
  const schedule = constructGroupSchedule(group);
  return schedule ? (
    <Section title={t('headerTitle')}>
      <KitText numberOfLines={1}>{schedule}</KitText>
    </Section>
  ) : null;
}

const styles = StyleSheet.create({ section: { gap: KitSpacing.s } });
