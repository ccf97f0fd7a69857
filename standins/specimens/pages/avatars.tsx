/*
 * Shows the kit's avatars and icons side by side, with and without their optional properties, so
 * that their variants can be compared at a glance. The component must stay the default export,
 * because the index of the specimens loads each page with `lazy`. The page opens under its file
 * name, `avatars`.
 */
import { StyleSheet, View } from 'react-native';

import { KitAppIcon } from '~/kit/avatars/KitAppIcon';
import { KitAvatar } from '~/kit/avatars/KitAvatar';
import { KitBrandIcon } from '~/kit/avatars/KitBrandIcon';
import { KitEventIcon } from '~/kit/avatars/KitEventIcon';
import { KitCalendarIcon } from '~/kit/controls/KitCalendarIcon';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';

import { Specimen } from '../Specimen';

const photo = createImageUrl('hannah-okafor');
/**
 * A fixed moment keeps the event icons the same from day to day. It is 15:00 in UTC, so it falls
 * on 5 March in time zones up to UTC+8, but already on 6 March in UTC+9.
 */
const start_at = '2027-03-05T10:00:00-05:00';

/**
 * The first three avatars take away one property at a time: picture and name, name alone, then
 * neither. In the same way, the first event has no image and the second embeds one.
 */
export default function AvatarsPage() {
  return (
    <>
      <Specimen title="People">
        <View style={styles.row}>
          <KitAvatar size={64} imageUrl={photo} nickname="Hannah Okafor" />
          <KitAvatar size={64} nickname="Hannah Okafor" />
          <KitAvatar size={64} />
          <KitAvatar size={64} imageUrl="/missing" nickname="Samuel Lind" />
          <KitAvatar size={36} nickname="Li" />
          <KitAvatar size={24} nickname="+" />
        </View>
        <View style={styles.stack}>
          {['hannah-okafor', 'priya-nair', 'nobody'].map(id => (
            <KitAvatar
              key={id}
              size={44}
              border
              imageUrl={createImageUrl(id)}
              style={styles.overlapping}
            />
          ))}
        </View>
      </Specimen>
      <Specimen title="Apps and brands">
        <View style={styles.row}>
          <KitAppIcon size={64} imageUrl={createImageUrl('harbor-street-icon')} />
          <KitBrandIcon
            size={64}
            imageUrl={createImageUrl('logo-white')}
            backgroundColor="#1f4e5f"
          />
          <KitBrandIcon size={64} imageUrl={createImageUrl('logo-dark')} />
          <KitBrandIcon
            size={40}
            imageUrl={createImageUrl('logo-dark')}
            tintColor={KitColors.R500}
          />
          <KitBrandIcon size={40} />
        </View>
      </Specimen>
      <Specimen title="Events">
        <View style={styles.row}>
          <KitEventIcon event={{ start_at }} />
          <KitEventIcon
            event={{ start_at, _embedded: { images: [{ id: 'still-waters', updated_at: 'now' }] } }}
          />
          <KitCalendarIcon date={start_at} size="l" />
        </View>
      </Specimen>
    </>
  );
}

/**
 * The left margin of `stack` cancels the negative margin of its first avatar, so the row isn't
 * pulled out to the left. Each later avatar covers the edge of the one before. If `KitSpacing.s`
 * were 8, avatars 44 wide would begin at 0, 36 and 72.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: KitSpacing.m },
  stack: { flexDirection: 'row', marginLeft: KitSpacing.s },
  overlapping: { marginLeft: -KitSpacing.s },
});
