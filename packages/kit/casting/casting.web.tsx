import type { ComponentType } from 'react';
import { NativeModules } from 'react-native';

import type { CastButtonProps, CastReceiver } from './casting';

/** A page that simulates a phone has a receiver too. All other pages leave casting to the browser. */
export interface SimulatedCasting {
  CastButton: ComponentType<CastButtonProps>;
  useCastReceiver(): CastReceiver | undefined;
}
const casting: SimulatedCasting = NativeModules.Casting ?? {
  CastButton: () => null,
  useCastReceiver: () => undefined,
};

export const { CastButton, useCastReceiver } = casting;
