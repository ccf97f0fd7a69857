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
  /** Diameter in points. */
  size: number;
  /** URL template of the photo, for `parseImageUrl`. */
  imageUrl?: string | null;
  /** Shown when there is no photo. */
  initials?: string;
  /** The person's name: labels the photo, and gives the default `initials`. */
  nickname?: string | null;
  /** Shown when there are no photo and no initials. Default: an icon of a person. */
  IconComponent?: ReactElement;
  border?: boolean;
  borderWidth?: number;
  borderColor?: string;
  /** Text colour of the initials. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  testID?: string;
}

/** A circle with a person's photo, or with their initials when there is no photo. */
export function KitAvatar({
  size,
  imageUrl,
  nickname,
  initials,
  IconComponent,
  border = false,
  borderWidth = 2,
  borderColor = KitColors.N0,
  color = KitColors.N0,
  style,
  iconStyle,
  imageStyle,
  testID,
}: KitAvatarProps) {
  // the URL that failed to load, so that another photo is still tried
  const [brokenUrl, setBrokenUrl] = useState<string>();
  const hasPhoto = imageUrl && imageUrl !== brokenUrl;
  const letters = initials ?? initialsOf(nickname);

  const ring = border ? borderWidth : 0;
  const photoSize = size - 2 * ring;
  return (
    <View
      testID={testID}
      style={[styles.ring, circle(size), { borderWidth: ring, borderColor }, style]}>
      {imageUrl ? (
        <Picture
          accessibilityLabel={hasPhoto ? (nickname ?? '') : ''}
          source={parseImageUrl(imageUrl, size, size, ImageServiceType.ImageJpeg)}
          onLoad={() => setBrokenUrl(undefined)}
          onError={() => setBrokenUrl(imageUrl)}
          // a broken photo stays, because it loads when the connection is back
          style={[styles.background, circle(photoSize), imageStyle, !hasPhoto && styles.broken]}
        />
      ) : null}
      {hasPhoto ? null : (
        <View
          style={[
            styles.background,
            styles.placeholder,
            { borderRadius: size / 2 },
            !letters && iconStyle,
          ]}>
          {letters ? (
            <KitText center color={color} fontSize={size / 2.5} lineHeight={(size / 2.5) * 1.3}>
              {letters}
            </KitText>
          ) : (
            (IconComponent ?? <KitIcon name="person" size={size / 2} color={KitColors.N0} />)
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
  background: { backgroundColor: KitColors.N200 },
  broken: { position: 'absolute', opacity: 0 },
  placeholder: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
});
