import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitText, LeftNavButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

interface SheetHeaderProps {
  type: 'back' | 'dismiss';
  title: string;
  onPress(): void;
}

/** The top of a sheet. The title is in the middle, or on Android beside the button. */
export function SheetHeader({ type, title, onPress }: SheetHeaderProps) {
  const { text } = useSchemeColors();
  return (
    <View style={styles.header}>
      <LeftNavButton type={type} title={title} onPress={onPress} color={text} />
      {hostPlatform !== 'android' && (
        <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.middle]}>
          <KitText role="heading" semiBold fontSize={18} color={text} numberOfLines={1}>
            {title}
          </KitText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    marginBottom: KitSpacing.m,
  },
  // leaves room for the button beside a long title
  middle: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 44 },
});
