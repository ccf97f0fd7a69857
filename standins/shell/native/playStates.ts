/**
 * How far each recording has been played, by the URL of its audio and by its short code: apps ask for
 * both. It survives a reload, as on a phone.
 */
interface PlayState {
  /** In milliseconds. */
  position: number;
  duration: number;
}

const storedKey = 'phone-play-states';

const states: Record<string, PlayState> = JSON.parse(localStorage.getItem(storedKey) ?? '{}');

const save = () => localStorage.setItem(storedKey, JSON.stringify(states));

export const storedPosition = (key: string) => states[key]?.position ?? 0;
export const storedDuration = (key: string) => states[key]?.duration ?? 0;

export function storePlayState(keys: (string | undefined)[], state: PlayState) {
  for (const key of keys) if (key) states[key] = state;
  save();
}

export const storePosition = (key: string, position: number) =>
  storePlayState([key], { position, duration: storedDuration(key) });

export function forgetPlayState(key: string) {
  delete states[key];
  save();
}
