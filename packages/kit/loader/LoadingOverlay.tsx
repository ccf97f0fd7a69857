import { useEffect } from 'react';
import { Keyboard, Platform, StyleSheet, View } from 'react-native';

import { KitProgress } from '../controls/KitProgress';
import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { KitLoader } from './KitLoader';

interface LoadingOverlayProps {
  /** What takes so long. */
  text?: string;
  /** From 0 to 1. Default: a loader without an end. */
  progress?: number;
}

/** Covers a form while it is being sent, so that nobody types what would not be part of it. */
export function LoadingOverlay({ text, progress }: LoadingOverlayProps) {
  useEffect(() => {
    if (Platform.OS === 'web') (document.activeElement as HTMLElement).blur();
    else Keyboard.dismiss();
  }, []);
  return (
    <View style={styles.cover}>
      <View style={styles.box}>
        {text && <KitText>{text}</KitText>}
        {progress === undefined ? (
          <KitLoader color={KitColors.N200} />
        ) : (
          <KitProgress percentage={progress * 100} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    elevation: 10,
    alignItems: 'center',
    paddingTop: '33%',
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
  },
  box: {
    width: 240,
    height: 112,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
    padding: KitSpacing.l,
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N0,
  },
});
