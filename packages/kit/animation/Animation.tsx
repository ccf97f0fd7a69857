import { Suspense } from 'react';
import { View } from 'react-native';

import { loadOnUse } from '../loadOnUse';
import type { AnimationProps } from './Player';

export type { AnimationProps };

/** The Lottie player. It is large and few pages need it, so it is loaded on first use. */
const Player = loadOnUse(() => import('./Player'));

/** Plays a Lottie animation. Without a source it renders an empty view of the same size. */
export function Animation({ source, ...props }: Partial<AnimationProps>) {
  const placeholder = <View style={props.style} />;
  if (!source) return placeholder;
  return (
    <Suspense fallback={placeholder}>
      <Player source={source} {...props} />
    </Suspense>
  );
}
