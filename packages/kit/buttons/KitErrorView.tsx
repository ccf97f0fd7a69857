/*
 * Tells the user that loading failed, with a heading, a message and the error code. The optional
 * `onRetry` is shared by two triggers: the button, which is rendered only when the callback
 * exists, and `useReconnection`, which is told whether it exists.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useReconnection } from '../hooks/useReconnection';
import { KitIcon } from '../icons/KitIcon';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { KitButton } from './KitButton';

interface KitErrorViewProps {
  /**
   * Printed unchanged after the translated label. Without it the label stands alone.
   */
  errorCode?: number | string;
  onRetry?(): void;
}

/** Shown instead of content that failed to load. With `onRetry` it has a button to retry. */
export function KitErrorView({ errorCode, onRetry }: KitErrorViewProps) {
  const { t } = useTranslation('error');
  const colors = useSchemeColors();
  // React needs the same hooks on each render, so the call itself is not conditional. Its first
  // argument says whether there is anything to retry, and the arrow function tolerates a missing
  // callback.
  useReconnection(onRetry !== undefined, () => onRetry?.());
  return (
    <View role="alert" style={styles.view}>
      <KitIcon name="disconnected" size={44} color={colors.textStrong} />
      <KitText h1 center marginTop={KitSpacing.l}>
        {t('errorHeading')}
      </KitText>
      <KitText center fontSize={14} marginTop={KitSpacing.s}>
        {t('errorMessage')}
      </KitText>
      <View style={styles.code}>
        <KitText black fontSize={12} lineHeight="normal">
          {t('errorCode')} {errorCode}
        </KitText>
      </View>
      {onRetry && (
        <KitButton
          color={colors.textStrong}
          textColor={colors.background}
          icon="replay"
          iconSize={14}
          title={t('retryButton')}
          testID="retryButton"
          marginTop={KitSpacing.xl}
          onPress={onRetry}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center' },
  code: {
    marginTop: KitSpacing.l,
    paddingHorizontal: KitSpacing.s,
    paddingVertical: 5,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
});
