import { Keyboard } from 'react-native';

import { KitSnack } from '../overlays/KitSnack';

/** Says what went wrong at the lower edge of the screen, which the keyboard would hide. */
export function showProblem(message: string) {
  Keyboard.dismiss();
  KitSnack.show(message);
}
