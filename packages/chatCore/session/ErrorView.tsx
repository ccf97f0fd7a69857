/*
 * Shows a loader until `useIsDue(loaderMs)` turns true, then an alert about the failure.
 * `isMessagingEnabled` decides what the alert offers: a general error with a retry button, or just
 * the title that conversations are no longer available. The button and `useReconnection` get the
 * same `onRetryButtonPress`, so a retry takes the same path from both.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useIsDue } from '~/kit/hooks/useIsDue';
import { useReconnection } from '~/kit/hooks/useReconnection';
import { KitButton, KitLoader, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

interface ErrorViewProps {
  onRetryButtonPress(): void;
  /** False if the church has no conversations. Then there is nothing to retry. */
  isMessagingEnabled: boolean;
}

/** Most failures end by themselves within this time. */
const loaderMs = 2000;

/** Shown while the chat can't be used. */
export function ErrorView({ onRetryButtonPress, isMessagingEnabled }: ErrorViewProps) {
  const { t } = useTranslation(['common', 'messaging', 'error']);
  const colors = useSchemeColors();
  const isDue = useIsDue(loaderMs);
  // Stands before the early return below, because React needs the same hooks in the same order on
  // each render. So it is also in place while the loader shows.
  useReconnection(isMessagingEnabled, onRetryButtonPress);

  if (!isDue) return <KitLoader />;
  const title = isMessagingEnabled
    ? t('common:somethingWentWrong')
    : t('messaging:conversationsAreNoLongerAvailable');
  return (
    <View role="alert" style={styles.view}>
      <KitText bold center fontSize={28} color={colors.textStrong} marginTop={KitSpacing.l}>
        {title}
      </KitText>
      {isMessagingEnabled && (
        <>
          <KitText gray center fontSize={16} marginVertical={KitSpacing.m}>
            {t('common:weHadAProblemLoadingSomeOfYourContentPleaseTryAgain')}
          </KitText>
          <KitButton title={t('error:retryButton')} onPress={onRetryButtonPress} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: {
    position: 'absolute',
    left: KitSpacing.l,
    right: KitSpacing.l,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
