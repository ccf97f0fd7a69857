import jsqr from 'jsqr';
import { type ComponentType, useEffect, useEffectEvent, useRef } from 'react';
import { NativeModules } from 'react-native';

import type { QrCameraProps } from './QrCamera';

/** How often a picture is searched, in milliseconds. */
const interval = 250;

/** The browser's camera. Expo's own one for browsers would load a decoder from a foreign host. */
function BrowserCamera({ facing, onCode, onUnavailable }: QrCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const read = useEffectEvent(() => {
    const text = video.current && findCode(video.current);
    if (text) onCode(text);
  });
  const fail = useEffectEvent(onUnavailable);

  useEffect(() => {
    const view = video.current!;
    const stream = openCamera(facing);
    const timer = setInterval(() => read(), interval);
    stream.then(opened => (view.srcObject = opened)).catch(() => fail());
    return () => {
      clearInterval(timer);
      stream.then(opened => opened.getTracks().forEach(track => track.stop())).catch(() => {});
    };
  }, [facing]);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{
        position: 'absolute',
        inset: 0,
        width: '100%',
        height: '100%',
        objectFit: 'cover',
        transform: facing === 'front' ? 'scaleX(-1)' : undefined, // like a mirror
      }}
    />
  );
}

/** Pages without https have no `mediaDevices`. */
const openCamera = async (facingMode: string) =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode } });

const canvas = document.createElement('canvas');

function findCode(video: HTMLVideoElement) {
  const { videoWidth: width, videoHeight: height } = video;
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!width || !context) return undefined;
  Object.assign(canvas, { width, height });
  context.drawImage(video, 0, 0);
  return jsqr(context.getImageData(0, 0, width, height).data, width, height)?.data;
}

/** A page that plays a phone has a camera, too. */
export const QrCamera: ComponentType<QrCameraProps> = NativeModules.QrCamera ?? BrowserCamera;
