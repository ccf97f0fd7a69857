import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';

const PLAYER_PROMPT_AUTH_MODAL_PLAY_COUNT = 'player-prompt-auth-modal-play-count';
const PLAYER_PROMPT_AUTH_MODAL_LAST_TIME_SHOWN = 'player-prompt-auth-modal-last-time-shown';

const MIN_PLAY_COUNT = 10;
const MIN_DAYS_AGO = 14;

const dayMs = 24 * 60 * 60_000;

/**
 * Counts a guest's play. Returns whether to ask the guest to sign in: at the first play, and after that
 * at the tenth one or after two weeks.
 */
export async function shouldShowPlayHistoryAuthModal() {
  const lastShown = await getStoredItem(PLAYER_PROMPT_AUTH_MODAL_LAST_TIME_SHOWN);
  const stored = await getStoredItem(PLAYER_PROMPT_AUTH_MODAL_PLAY_COUNT);
  const count = (parseInt(stored ?? '', 10) || 0) + 1;
  await setStoredItem(PLAYER_PROMPT_AUTH_MODAL_PLAY_COUNT, String(count));
  if (!lastShown || count >= MIN_PLAY_COUNT) return true;
  return Date.now() - Date.parse(lastShown) >= MIN_DAYS_AGO * dayMs;
}

/** Starts the count again. */
export async function notePlayHistoryAuthModal() {
  await setStoredItem(PLAYER_PROMPT_AUTH_MODAL_LAST_TIME_SHOWN, new Date().toISOString());
  await removeStoredItem(PLAYER_PROMPT_AUTH_MODAL_PLAY_COUNT);
}
