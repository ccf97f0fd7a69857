import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { useBlockPageContext } from '../page/BlockPageContext';

interface ActionRowBlockProps extends BlockProps {
  title?: string;
  /** Says where the row leads, in place of the arrow. */
  actionTitle?: string;
  enableChevron?: boolean;
}

/** The heading of what follows, which leads to more of it. */
export function ActionRowBlock({
  title,
  actionTitle,
  enableChevron = true,
  action,
  insetStyle,
  ...block
}: ActionRowBlockProps) {
  const colors = useSchemeColors();
  const { dispatchAction } = useBlockPageContext();
  const { edgeSpacing, interItemSpacing } = useScreenContext({
    fixedSpacingType: block.horizontalSpacing,
  });
  return (
    <View style={[getBlockMargins(block), insetStyle]}>
      <KitTouchable
        onPress={() => void dispatchAction(action)}
        underlayColor={colors.pressed}
        borderRadius={0}
        style={{ marginHorizontal: edgeSpacing }}>
        <View
          style={[
            styles.row,
            interItemSpacing > 0 && { marginVertical: interItemSpacing / 2 - 3 },
          ]}>
          {title ? (
            <KitText h1 style={styles.title}>
              {title}
            </KitText>
          ) : null}
          {enableChevron ? (
            <View aria-hidden={Boolean(title)}>
              <KitIcon name="arrow-right" size={16} color={colors.text} />
            </View>
          ) : (
            <KitText subtitle>{actionTitle}</KitText>
          )}
        </View>
      </KitTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
  },
  // browsers let a long word push the arrow off the screen otherwise
  title: { flex: 1, minWidth: 0 },
});
