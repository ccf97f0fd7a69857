import { KitSnackDuration } from './KitSnackDuration';
import { RootMessage } from './rootMessages';

/** A short message above whatever screen people look at, from anywhere in the code. */
export const KitSnack = {
  duration: KitSnackDuration,

  /** It hides by itself; the returned handle takes it away sooner. */
  show(message = '', duration: number = KitSnackDuration.SHORT) {
    const shown = new RootMessage(message, duration);
    shown.show();
    return shown;
  },

  hide(handle: unknown) {
    if (handle instanceof RootMessage) return handle.remove();
    console.warn(
      `KitSnack.hide takes what KitSnack.show returned, not a value of type ${typeof handle}.`,
    );
  },
};
