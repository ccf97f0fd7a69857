import lottie from 'lottie-web/build/player/lottie_light'; // the one that runs no scripts of a file
import { type ComponentRef, useEffect, useRef } from 'react';
import { View } from 'react-native';

import type { AnimationProps } from './Player';

const fits = {
  contain: 'xMidYMid meet',
  cover: 'xMidYMid slice',
  center: 'xMidYMid meet',
};

/** Understands what a page may say to the player of the phones, and draws with the browser's own means. */
export default function Player({
  source,
  autoPlay = false,
  loop = true,
  speed = 1,
  resizeMode = 'contain',
  style,
}: AnimationProps) {
  const frame = useRef<ComponentRef<typeof View>>(null);

  useEffect(() => {
    const { uri } = source as { uri?: string };
    const animation = lottie.loadAnimation({
      container: frame.current as unknown as Element,
      autoplay: autoPlay,
      loop,
      // the player writes into the record that it plays
      ...(uri ? { path: uri } : { animationData: structuredClone(source) }),
      rendererSettings: { preserveAspectRatio: fits[resizeMode] },
    });
    animation.setSpeed(speed);
    return () => animation.destroy();
  }, [source, autoPlay, loop, speed, resizeMode]);

  return <View ref={frame} style={style} />;
}
