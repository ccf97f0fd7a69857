import { KitSnackDuration } from './KitSnackDuration';
import { RootMessage } from './messageQueue';

/** Shows short messages above the current screen. Can be called from anywhere. */
export const KitSnack = {
  duration: KitSnackDuration,

  /** The message hides by itself after `duration`. To hide it sooner, pass the result to `hide`. */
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
