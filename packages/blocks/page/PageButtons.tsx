/*
 * Draws a row below the safe area's top inset, with a close or back button on the left and a save
 * button on the right. The page context decides which of them appear. Closing calls its
 * `onDismiss`, and saving calls the function that `submitActionRef` holds, the same ref that
 * `PageBlock` passes to the blocks.
 */
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KitLoader, KitText, KitTouchable, LeftNavButton } from '~/kit/KitComponents';
import { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useBlockPageContext } from './BlockPageContext';

/** Buttons to close and to save a page that has no top bar of the shell. */
export function PageButtons({ leftNavButtonStyle }: { leftNavButtonStyle?: LeftNavType }) {
  const { top } = useSafeAreaInsets();
  const colors = useSchemeColors();
  const { includeCloseButton, largeSaveButtonEnabled, onDismiss } = useBlockPageContext();
  // Any value other than `Back`, including undefined, gives the dismiss type.
  const type = leftNavButtonStyle === LeftNavType.Back ? LeftNavType.Back : LeftNavType.Dismiss;
  // The empty `View` in place of a missing close button keeps two children in the row. With the
  // save button alone, `space-between` would put it on the left.
  return (
    <View style={[styles.row, { marginTop: top }]}>
      {includeCloseButton ? (
        <View style={styles.close}>
          <LeftNavButton
            title=""
            iconSize={20}
            type={type}
            color={colors.text}
            onPress={onDismiss}
          />
        </View>
      ) : (
        <View />
      )}
      {!largeSaveButtonEnabled && <SaveButton />}
    </View>
  );
}

/** Invisible without changes to save. It keeps its space, so that the layout doesn't change. */
function SaveButton() {
  const { t } = useTranslation('blocks');
  // The ref is read at the press, not while rendering, so the latest function is called. Without
  // edits `onPress` is undefined, because a view with opacity 0 can still be touched.
  const { isBlockPageEdited, isBlockPageLoading, submitActionRef } = useBlockPageContext();
  return (
    <View
      testID={isBlockPageEdited ? 'SaveText' : 'SaveTextHidden'}
      aria-hidden={!isBlockPageEdited}
      style={!isBlockPageEdited && styles.hidden}>
      <KitTouchable onPress={isBlockPageEdited ? () => submitActionRef.current() : undefined}>
        <KitText brandColor semiBold fontSize={17}>
          {t('save')}
        </KitText>
      </KitTouchable>
      {isBlockPageLoading && <KitLoader small style={styles.loader} />}
    </View>
  );
}

/**
 * The loader is out of the layout and starts at the right edge of the save text, so the text
 * doesn't move when it appears.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: KitSpacing.xl,
  },
  // in browsers the button has more padding around its icon
  close: { marginLeft: Platform.OS === 'web' ? -KitSpacing.l : 0 },
  hidden: { opacity: 0 },
  loader: { position: 'absolute', left: '100%', marginLeft: KitSpacing.xxs },
});
