import lottie from 'lottie-web/build/player/lottie_light'; // ignores scripts in animation files
import { type ComponentRef, useEffect, useRef } from 'react';
import { View } from 'react-native';

import type { AnimationProps } from './Player';

const fits = {
  contain: 'xMidYMid meet',
  cover: 'xMidYMid slice',
  center: 'xMidYMid meet',
};

/** The native player's counterpart for browsers, with the props that pages use. */
export default function Player({
  source,
  autoPlay = false,
  loop = true,
  speed = 1,
  progress = 0,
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
      // a copy, because the player modifies the data that it plays
      ...(uri ? { path: uri } : { animationData: structuredClone(source) }),
      rendererSettings: { preserveAspectRatio: fits[resizeMode] },
    });
    animation.setSpeed(speed);
    if (!autoPlay) animation.goToAndStop(Number(progress) * animation.totalFrames, true);
    return () => animation.destroy();
  }, [source, autoPlay, loop, speed, progress, resizeMode]);

  return <View ref={frame} style={style} />;
}
