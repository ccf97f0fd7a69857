/*
 * Loads the location of a group and shows it as text and on a map, both of them less precise for
 * viewers who aren't members.
 */
import { useTranslation } from 'react-i18next';

import { KitText } from '~/kit/KitComponents';
import { MapPreview } from '~/places/MapPreview';

import type { Group } from '../groupRecords';
import { useGroupLocation } from '../useGroupLocation';
import { Section } from './GroupSections';
import { getLocationText } from './locationText';

/** Two miles: others see only roughly where a group meets. */
const radius = 3218.68;

/** Where a group meets. */
export function GroupPlace({ group, isMember }: { group: Group; isMember: boolean }) {
  const { t } = useTranslation('groups');
  const { data: location } = useGroupLocation(group);
  // Nothing is shown while the location loads or if there is none, so the section appears only
  // once it has content.
  if (!location) return null;
  const text = getLocationText(location, isMember);
  // Compared with null below, because 0 is a valid latitude and longitude. Without both of them
  // the text stands alone.
  const { latitude, longitude } = location._embedded?.address ?? {};
  return (
    <Section title={t('labelGroupLocation')}>
      {text !== '' && <KitText numberOfLines={3}>{text}</KitText>}
      {latitude != null && longitude != null && (
        <MapPreview
          latitude={latitude}
          longitude={longitude}
          title={text}
          radius={isMember ? undefined : radius}
        />
      )}
    </Section>
  );
}
