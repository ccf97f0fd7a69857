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
  /** The text at the end of the row, if `enableChevron` is false. */
  actionTitle?: string;
  enableChevron?: boolean;
}

/** A heading for the blocks below it. A press opens more of the same. */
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
            !enableChevron && styles.wrappingRow,
            interItemSpacing > 0 && { marginVertical: interItemSpacing / 2 - 3 },
          ]}>
          {title ? (
            <KitText h1 style={[styles.title, !enableChevron && styles.titleBesideText]}>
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
  // otherwise a long word pushes the arrow off the screen in browsers
  title: { flex: 1, minWidth: 0 },
  // a long text at the end moves below the title
  wrappingRow: { flexWrap: 'wrap', justifyContent: 'flex-start', rowGap: KitSpacing.xs },
  titleBesideText: { flexBasis: 200 },
});
