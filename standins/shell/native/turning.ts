import { createStore } from '../store';
import { notifyWorkbench } from './workbench';

export type Orientation = 'portrait' | 'landscape';

/** How the user holds the phone, and the orientation in which the app has locked the screen. */
const store = createStore<{ held: Orientation; lock?: Orientation }>({ held: 'portrait' });

const screenEvents = new EventTarget();

export const getScreenOrientation = () => store.get().lock ?? store.get().held;

function change(state: Parameters<typeof store.set>[0]) {
  const before = getScreenOrientation();
  store.set(state);
  if (getScreenOrientation() === before) return;
  screenEvents.dispatchEvent(new Event('change'));
  notifyWorkbench(); // which gives the phone's page its new size
}

/** The angles that a phone's sensors report. */
const angles = { portrait: { beta: 90, gamma: 0 }, landscape: { beta: 0, gamma: -90 } };

/** Turns the phone, as its user does. The screen follows, unless it is locked. */
export function turn(
  held: Orientation = store.get().held === 'portrait' ? 'landscape' : 'portrait',
) {
  change({ held });
  dispatchEvent(new DeviceOrientationEvent('deviceorientation', angles[held]));
}

/** Replaces the browser's own orientation, which belongs to the developer's screen. */
export function simulateScreenOrientation() {
  const orientation = {
    get type() {
      return `${getScreenOrientation()}-primary`;
    },
    async lock(type: string) {
      const [name] = type.split('-');
      const lock = (['portrait', 'landscape'] as const).find(known => known === name);
      change({ lock });
    },
    unlock: () => change({ lock: undefined }),
    addEventListener: screenEvents.addEventListener.bind(screenEvents),
    removeEventListener: screenEvents.removeEventListener.bind(screenEvents),
  };
  Object.defineProperty(screen, 'orientation', { value: orientation });
}
