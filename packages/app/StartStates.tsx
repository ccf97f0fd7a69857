import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitErrorView } from '~/kit/buttons/KitErrorView';
import { KitLoader } from '~/kit/loader/KitLoader';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitText } from '~/kit/text/KitText';
import { KitFontSize, KitSpacing } from '~/kit/tokens';

/** A start from the device shows nothing; one that needs a slow network shows that it goes on, and then says so. */
export function StartLoader() {
  const { t } = useTranslation('carPlay');
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLong, 4000, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.instead}>
      <KitLoader delay={1000} />
      {isLong && (
        <KitText aria-hidden fontSize={KitFontSize.s} marginTop={KitSpacing.l}>
          {t('loading')}
        </KitText>
      )}
    </View>
  );
}

/** Says why a root can't start. */
export function StartFailure({ code, onRetry }: { code: number; onRetry?(): void }) {
  const { t } = useTranslation();
  const { showSnackbar } = useSnackbarContext();
  const message = t('common:textErrorOccurred', { code });
  const say = useEffectEvent(showSnackbar);
  useEffect(() => say(message), [message]);
  return (
    <View style={styles.instead}>
      <KitErrorView errorCode={code} onRetry={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  instead: { flex: 1, justifyContent: 'center', alignItems: 'center' },
});
