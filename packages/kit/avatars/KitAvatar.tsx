import type { ImageStyle } from 'expo-image';
import { type ReactElement, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { ImageServiceType } from '../constants';
import { KitIcon } from '../icons/KitIcon';
import { Picture } from '../images/Picture';
import { KitText } from '../text/KitText';
import { KitColors } from '../tokens';
import { parseImageUrl } from '../utilities/images';

export interface KitAvatarProps {
  /** Diameter. */
  size: number;
  /** Template of the photo's address. */
  imageUrl?: string | null;
  /** Stand in for a missing photo. */
  initials?: string;
  /** The name from which the initials are taken when there are none. */
  nickname?: string | null;
  /** Stands in for both; else a person does. */
  IconComponent?: ReactElement;
  border?: boolean;
  borderWidth?: number;
  borderColor?: string;
  /** Of the initials. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  testID?: string;
}

/** A person's photo, else their initials, in a circle. */
export function KitAvatar({
  size,
  imageUrl,
  nickname,
  initials = initialsOf(nickname),
  IconComponent = <KitIcon name="person" size={size / 2} color={KitColors.N0} />,
  border = false,
  borderWidth = 2,
  borderColor = KitColors.N0,
  color = KitColors.N0,
  style,
  iconStyle,
  imageStyle,
  testID,
}: KitAvatarProps) {
  // the address that failed, so that the next photo gets its own chance
  const [brokenUrl, setBrokenUrl] = useState<string>();
  const hasPhoto = imageUrl && imageUrl !== brokenUrl;

  const ring = border ? borderWidth : 0;
  const photoSize = size - 2 * ring;
  return (
    <View
      testID={testID}
      style={[styles.ring, circle(size), { borderWidth: ring, borderColor }, style]}>
      {hasPhoto ? (
        <Picture
          accessibilityLabel={nickname ?? ''}
          source={parseImageUrl(imageUrl, size, size, ImageServiceType.ImageJpeg)}
          onError={() => setBrokenUrl(imageUrl)}
          style={[styles.ground, circle(photoSize), imageStyle]}
        />
      ) : (
        <View
          style={[
            styles.ground,
            styles.standIn,
            { borderRadius: size / 2 },
            !initials && iconStyle,
          ]}>
          {initials ? (
            <KitText center color={color} fontSize={size / 2.5} lineHeight={(size / 2.5) * 1.3}>
              {initials}
            </KitText>
          ) : (
            IconComponent
          )}
        </View>
      )}
    </View>
  );
}

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

/** The first letters of the first and the last name. */
function initialsOf(name?: string | null) {
  const names = (name ?? '').split(' ');
  const ends = names.length > 1 ? [names[0], names.at(-1)!] : names;
  return ends.map(([letter = '']) => letter.toUpperCase()).join('');
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: KitColors.N200 },
  standIn: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
});
