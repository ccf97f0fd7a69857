/*
 * Draws a titled section with a single row, and a press on the row sends the block's action to the
 * page's dispatcher. The texts are fixed translations, so the action is all that a page can set
 * here.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { IconBox, KitSection, KitTouchable, MenuRow } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { BlockProps } from '../BlockData';
import { useBlockPageContext } from '../page/BlockPageContext';

/** A row that opens the form for a gift. */
export function GivingBlock({ action }: Pick<BlockProps, 'action'>) {
  const { t } = useTranslation('giving');
  const colors = useSchemeColors();
  // Applied only beyond the small size class. On small screens the section reaches the edges, and
  // just the row's own margin keeps its content away from them.
  const { edgeSpacing } = useScreenContext();
  const { sizeClass } = useSizeClass();
  const { dispatchAction } = useBlockPageContext();
  return (
    <View
      style={[
        styles.block,
        { paddingHorizontal: sizeClass === SizeClass.Small ? 0 : edgeSpacing },
      ]}>
      <KitSection title={t('headerTitle')}>
        <KitTouchable
          ripple={false}
          underlayColor={colors.pressed}
          onPress={() => void dispatchAction(action)}>
          <MenuRow
            picture={<IconBox name="dollar" />}
            title={t('accountMenuItemTitle')}
            subtitle={t('accountMenuItemSubtitle')}
            icon="arrow-right"
            style={styles.row}
          />
        </KitTouchable>
      </KitSection>
    </View>
  );
}

/**
 * The margin is on the row, not on the touchable, so the pressed colour covers the full width of
 * the section.
 */
const styles = StyleSheet.create({
  block: { marginTop: KitSpacing.xxl },
  row: { marginHorizontal: KitSpacing.l },
});
