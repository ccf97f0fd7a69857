/*
 * Draws what a viewer may see of one event: banner, title, time, place, map and description. The
 * values come from the event passed in, and nothing is loaded or stored here. Parts other than the
 * title and the time are left out when their values are missing. Only a web window at least
 * WindowSizeMin.L wide puts the banner beside the texts.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import type { IconName } from '~/kit/icons/KitIconTable';
import { Picture } from '~/kit/images/Picture';
import { KitIcon, KitLink, KitText } from '~/kit/KitComponents';
import { joinParts } from '~/kit/rows/ListItem';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { MapPreview } from '~/places/MapPreview';

import { Section } from '../detail/GroupSections';
import type { GroupEvent } from '../groupEventRecords';
import { formatWhen } from './eventTimes';
import { getBanner } from './groupEventForm';
import { openMap } from './openMap';

/** What everybody may know of an event. */
export function GroupEventDetails({ event }: { event: GroupEvent }) {
  const { t } = useTranslation('groups');
  const { title, description, _embedded } = event;
  const { windowWidth } = useSizeClass();
  const isWide = hostPlatform === 'web' && windowWidth >= WindowSizeMin.L;
  const banner = getBanner(event);
  const place = _embedded?.location;
  const placeText = joinParts([place?.title, place?.subtitle]);
  const { latitude, longitude } = place?._embedded?.address ?? {};
  // The test is against null and undefined, because 0 is a real coordinate: a place on the equator
  // has latitude 0 and still gets its map. Both numbers must be there, and the same value decides
  // about the directions link, so link and map appear together.
  const hasMap = latitude != null && longitude != null;
  return (
    <>
      <View style={isWide ? styles.wideHeader : styles.header}>
        {banner && (
          <Picture
            accessibilityLabel=""
            source={banner}
            contentFit="cover"
            style={[styles.banner, isWide && styles.wideBanner]}
          />
        )}
        <View style={styles.texts}>
          <KitText role="heading" extraBold fontSize={24} numberOfLines={2} color={KitColors.N900}>
            {title}
          </KitText>
          <Line icon="event" text={formatWhen(event)} />
          {placeText !== '' && <Line icon="location" text={placeText} />}
          {hasMap && (
            <KitLink onPress={() => openMap(latitude, longitude)}>
              {t('eventsGetDirections')}
            </KitLink>
          )}
        </View>
      </View>
      {hasMap && (
        <MapPreview
          latitude={latitude}
          longitude={longitude}
          title={place?.title || placeText}
          height={hostPlatform === 'web' ? 196 : 96}
          style={styles.map}
        />
      )}
      {description ? (
        <Section title={t('eventsAbout')}>
          <KitText expandable numberOfLines={3}>
            {description}
          </KitText>
        </Section>
      ) : null}
    </>
  );
}

/**
 * The text may shrink, so a long one wraps beside the icon and does not push past the edge of the
 * row.
 */
const Line = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.line}>
    <View>
      <KitIcon name={icon} size={20} color={KitColors.N600} />
    </View>
    <KitText style={styles.text}>{text}</KitText>
  </View>
);

/**
 * wideBanner comes after banner in the style list, so its 256 by 144 replaces the full width and
 * the height of 191, while the rounded corners stay.
 */
const styles = StyleSheet.create({
  header: { gap: KitSpacing.l },
  wideHeader: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xl },
  banner: { width: '100%', height: 191, borderRadius: KitRadius.m },
  wideBanner: { width: 256, height: 144 },
  texts: { flexShrink: 1, gap: KitSpacing.s },
  /** As wide as the column. */
  map: { maxWidth: '100%' },
  line: { flexDirection: 'row', gap: KitSpacing.s },
  text: { flexShrink: 1 },
});
