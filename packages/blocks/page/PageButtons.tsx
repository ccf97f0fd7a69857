import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KitLoader, KitText, KitTouchable, LeftNavButton } from '~/kit/KitComponents';
import { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useBlockPageContext } from './BlockPageContext';

/** The buttons of a page without the shell's top bar: to close it, and to save what was edited. */
export function PageButtons({ leftNavButtonStyle }: { leftNavButtonStyle?: LeftNavType }) {
  const { top } = useSafeAreaInsets();
  const colors = useSchemeColors();
  const { includeCloseButton, largeSaveButtonEnabled, onDismiss } = useBlockPageContext();
  const type = leftNavButtonStyle === LeftNavType.Back ? LeftNavType.Back : LeftNavType.Dismiss;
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

/** Keeps its place while there is nothing to save, so that the row doesn't jump. */
function SaveButton() {
  const { t } = useTranslation('blocks');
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

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: KitSpacing.xl,
  },
  // in browsers the button keeps more room around its icon
  close: { marginLeft: Platform.OS === 'web' ? -KitSpacing.l : 0 },
  hidden: { opacity: 0 },
  loader: { position: 'absolute', left: '100%', marginLeft: KitSpacing.xxs },
});
