import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitErrorView } from '~/kit/buttons/KitErrorView';
import { useIsDue } from '~/kit/hooks/useIsDue';
import { KitLoader } from '~/kit/loader/KitLoader';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitText } from '~/kit/text/KitText';
import { KitFontSize, KitSpacing } from '~/kit/tokens';

type ChangeCount = (change: (count: number) => number) => void;

const SharedLoader = createContext<ChangeCount | undefined>(undefined);

/** Shows one loader for all of a start, however many of its parts load one after the other. */
export function StartLoaderProvider({ children }: { children?: ReactNode }) {
  const [count, setCount] = useState(0);
  return (
    <SharedLoader value={setCount}>
      {children}
      {count > 0 && <Loader />}
    </SharedLoader>
  );
}

/** Stands in for a part of a start that is still loading. */
export function StartLoader() {
  const setCount = useContext(SharedLoader);
  useLayoutEffect(() => {
    setCount?.(count => count + 1);
    return () => setCount?.(count => count - 1);
  }, [setCount]);
  return <View style={styles.place}>{!setCount && <Loader />}</View>;
}

/** A start from the device shows nothing; one that needs a slow network shows that it goes on, and then says so. */
function Loader() {
  const { t } = useTranslation('carPlay');
  const isLong = useIsDue(4000);
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.centred]}>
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
    <View style={[styles.place, styles.centred]}>
      <KitErrorView errorCode={code} onRetry={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  /** A root without a height of its own is as high as its content. */
  place: { flex: 1, minHeight: 100 },
  centred: { justifyContent: 'center', alignItems: 'center' },
});
