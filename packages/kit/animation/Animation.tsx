import { lazy, Suspense } from 'react';
import { View } from 'react-native';

import type { AnimationProps } from './Player';

export type { AnimationProps };

/** Draws Lottie files. It is large and few pages have one, so it loads when the first does. */
const Player = lazy(() => import('./Player'));

/** A drawing that moves. Without a source it leaves its place empty. */
export function Animation({ source, ...props }: Partial<AnimationProps>) {
  const place = <View style={props.style} />;
  if (!source) return place;
  return (
    <Suspense fallback={place}>
      <Player source={source} {...props} />
    </Suspense>
  );
}
