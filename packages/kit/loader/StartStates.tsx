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

import { KitButton } from '../buttons/KitButton';
import { KitErrorView } from '../buttons/KitErrorView';
import { useIsDue } from '../hooks/useIsDue';
import { dismissHostedModal, isCurrentNavigationControllerModal } from '../NativeHelpers';
import { OnWhite } from '../OnWhite';
import { useSnackbarContext } from '../overlays/SnackbarContext';
import { KitText } from '../text/KitText';
import { KitColors, KitFontSize, KitSpacing } from '../tokens';
import { KitLoader } from './KitLoader';

interface SharedLoader {
  setCount(change: (count: number) => number): void;
  /** True shows the loader without its usual delay. */
  setDue(isDue: boolean): void;
}

/**
 * The longest pause between two parts that load one after the other. In a pause a screen measures
 * itself, or asks the shell for its colour scheme.
 */
const pauseMs = 200;

/** Afterwards people want to know more than that something is loading. */
const longMs = 4000;

/** True for a root that lies over something else: it shows neither loader nor error. */
export const IsStartSilent = createContext(false);

/** True for a root that people must not leave, such as a kiosk: behind it is the app of the staff. */
export const StaysOpen = createContext(false);

const SharedLoader = createContext<SharedLoader | undefined>(undefined);

/**
 * Shows one loader while a root starts, instead of a new one for each `StartLoader`. Parts that load
 * later show their own.
 */
export function StartLoaderProvider({ children }: { children?: ReactNode }) {
  const [count, setCount] = useState(0);
  const [isDue, setDue] = useState(false);
  const [stage, setStage] = useState<'before' | 'loading' | 'after'>('before');
  if (stage === 'before' && count > 0) setStage('loading');
  const isDone = stage === 'loading' && count === 0;
  useEffect(() => {
    if (!isDone) return;
    const timer = setTimeout(setStage, pauseMs, 'after');
    return () => clearTimeout(timer);
  }, [isDone]);
  return (
    <SharedLoader value={stage === 'after' ? undefined : { setCount, setDue }}>
      {children}
      {stage === 'loading' && <LoaderOverPage isDue={isDue} isHidden={isDone} />}
    </SharedLoader>
  );
}

/** Render this while something is still loading. With `isDue` the loader shows at once. */
export function StartLoader({ isDue = false }) {
  const isSilent = useContext(IsStartSilent);
  const { setCount, setDue } = useContext(SharedLoader) ?? {};
  useLayoutEffect(() => {
    if (isSilent) return;
    setCount?.(count => count + 1);
    return () => setCount?.(count => count - 1);
  }, [isSilent, setCount]);
  useEffect(() => {
    if (isDue) setDue?.(true);
  }, [isDue, setDue]);
  if (isSilent) return null;
  return <View style={styles.place}>{!setCount && <LoaderOverPage isDue={isDue} />}</View>;
}

/** Render this until the screens of a root can start. After a while, it offers the way out of a modal. */
export function RootLoader() {
  const isSilent = useContext(IsStartSilent);
  const isLong = useIsDue(longMs);
  return (
    <>
      <StartLoader />
      {isLong && !isSilent && (
        <View style={styles.close}>
          <CloseModalButton />
        </View>
      )}
    </>
  );
}

/**
 * A loader in the middle of the page, over its content. Shows nothing for a second unless it is due
 * earlier, and after four seconds "Loading..." as well. While it is hidden, its animation goes on.
 */
export function LoaderOverPage({ isDue = false, isHidden = false }) {
  const { t } = useTranslation('carPlay');
  const isLong = useIsDue(longMs);
  return (
    <View
      pointerEvents="none"
      style={[StyleSheet.absoluteFill, styles.centred, isHidden && styles.hidden]}>
      <View>
        <KitLoader delay={isDue ? 0 : 1000} />
        {isLong && (
          <KitText aria-hidden fontSize={KitFontSize.s} style={styles.text}>
            {t('loading')}
          </KitText>
        )}
      </View>
    </View>
  );
}

interface StartFailureProps {
  code: number;
  onRetry?(): void;
}

/** Shows an error code when a root can't start. */
export const StartFailure = (props: StartFailureProps) =>
  useContext(IsStartSilent) ? <SilentRetry {...props} /> : <StartError {...props} />;

const silentRetryMs = 10_000;

function SilentRetry({ onRetry }: StartFailureProps) {
  const retry = useEffectEvent(() => onRetry?.());
  useEffect(() => {
    const timer = setInterval(() => retry(), silentRetryMs);
    return () => clearInterval(timer);
  }, []);
  return null;
}

function StartError({ code, onRetry }: StartFailureProps) {
  const { t } = useTranslation();
  const { showSnackbar } = useSnackbarContext();
  const message = t('common:textErrorOccurred', { code });
  const showMessage = useEffectEvent(showSnackbar);
  useEffect(() => showMessage(message), [message]);
  return (
    <OnWhite>
      <View style={[styles.place, styles.centred, styles.failure]}>
        <KitErrorView errorCode={code} onRetry={onRetry} />
        <CloseModalButton />
      </View>
    </OnWhite>
  );
}

/** The way out of a modal whose root hasn't started: most roots have "Close" in a header of their own. */
function CloseModalButton() {
  const { t } = useTranslation('common');
  const staysOpen = useContext(StaysOpen);
  const [isModal, setModal] = useState(false);
  useEffect(() => {
    isCurrentNavigationControllerModal().then(setModal, () => {}); // browsers have no modals
  }, []);
  if (!isModal || staysOpen) return null;
  return (
    <KitButton
      secondary
      title={t('buttonTitleClose')}
      marginTop={KitSpacing.m}
      onPress={dismissHostedModal}
    />
  );
}

const styles = StyleSheet.create({
  /** Leaves space for the loader in a root that is only as high as its content. */
  place: { flex: 1, minHeight: 100 },
  centred: { justifyContent: 'center', alignItems: 'center' },
  hidden: { opacity: 0 },
  /** The shell's own background may be dark. */
  failure: { backgroundColor: KitColors.N0 },
  close: { alignItems: 'center', paddingBottom: 2 * KitSpacing.xl },
  /** Below the loader, which doesn't move when the text appears. */
  text: {
    position: 'absolute',
    top: '100%',
    left: -100,
    right: -100,
    marginTop: KitSpacing.l,
    textAlign: 'center',
  },
});
