import { CameraView, useCameraPermissions } from 'expo-camera';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';

export interface QrCameraProps {
  /** Front is the side of the screen. */
  facing: 'front' | 'back';
  /** Called for each picture that has a code. */
  onCode(text: string): void;
  /** There is no camera, or the user has refused it. */
  onUnavailable(): void;
}

/** The picture of the device's camera, as large as its parent. */
export function QrCamera({ facing, onCode, onUnavailable }: QrCameraProps) {
  const [permission, ask] = useCameraPermissions();
  const start = useEffectEvent(async () => {
    if (!(await ask()).granted) onUnavailable();
  });
  useEffect(() => void start(), []);

  if (!permission?.granted) return null;
  return (
    <CameraView
      facing={facing}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={({ data }) => onCode(data)}
      onMountError={onUnavailable}
      style={StyleSheet.absoluteFill}
    />
  );
}
