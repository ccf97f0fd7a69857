/*
 * Wraps the kit's avatar in a view that positions it, with a default for each field, so that a
 * block without data still renders.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { KitAvatar } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

interface AvatarBlockProps {
  imageUrl?: string;
  /** Its initials are shown if there is no photo. */
  nickname?: string;
  /** The diameter. */
  size?: number;
  /**
   * Moves the photo sideways, since the view lays out its children in a column.
   */
  flexAlign?: ViewStyle['alignItems'];
  /**
   * Takes points, not a named spacing as `bottomSpacing` does.
   */
  marginBottom?: number;
}

/** A person's photo. */
export const AvatarBlock = ({
  imageUrl = '',
  nickname = '',
  size = 64,
  flexAlign = 'center',
  marginBottom = KitSpacing.m,
}: AvatarBlockProps) => (
  <View style={[styles.block, { alignItems: flexAlign, marginBottom }]}>
    <KitAvatar imageUrl={imageUrl} nickname={nickname} size={size} />
  </View>
);

const styles = StyleSheet.create({ block: { flex: 1 } });
