import { type ReactNode, Suspense, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { loadOnUse } from '../loadOnUse';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';

const QrCamera = loadOnUse(async () => ({ default: (await import('./QrCamera')).QrCamera }));

interface KitQrScannerProps {
  /** The camera. Front is the side of the screen. */
  facing?: 'front' | 'back';
  /** Says whether it takes the text. The scanner then reads no further code until it mounts again. */
  onRead(text: string): boolean;
  /** What is drawn over the picture. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Reads QR codes with the camera, whose picture fills the view. */
export function KitQrScanner({ facing = 'back', onRead, children, style }: KitQrScannerProps) {
  const { t } = useTranslation('common');
  const [isUnavailable, setUnavailable] = useState(false);
  const hasRead = useRef(false);

  function read(text: string) {
    // the camera reports the same code many times
    if (!hasRead.current) hasRead.current = onRead(text);
  }

  return (
    <View style={[styles.scanner, style]}>
      <Suspense>
        <QrCamera facing={facing} onCode={read} onUnavailable={() => setUnavailable(true)} />
      </Suspense>
      {children}
      {isUnavailable && (
        <View style={styles.message}>
          <KitText white center fontSize={18}>
            {t('cameraUnavailable')}
          </KitText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  scanner: { flex: 1, overflow: 'hidden', backgroundColor: KitColors.N1000 },
  message: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: KitSpacing.xxxl,
    pointerEvents: 'none',
  },
});
