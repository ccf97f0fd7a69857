import { Platform } from 'react-native';

import { isWithinIframe } from '~/kit/utilities/frame';

/**
 * A mark in the browser's `sessionStorage` that this person has opened a provider's sign-in page. The
 * landing page accepts tokens from its URL only where it finds the mark. Otherwise anybody could send
 * a link that signs people in to a stranger's account, and read what they enter there.
 */
const name = 'keld:sign-in';

const isLandingPage = () => /[?&](access_token|tov_token)=/.test(location.search);

/** After a sign-in that this person gave up, the mark must not let in a link that a stranger sends. */
function dropOldMark() {
  try {
    if (!isLandingPage()) sessionStorage.removeItem(name);
  } catch {
    // the browser blocks the storage of frames
  }
}

if (Platform.OS === 'web') {
  // here the page has just loaded, so the mark is from an earlier one
  dropOldMark();
  // the browser shows a page again that it has kept, after "Back"
  window.addEventListener('pageshow', ({ persisted }) => persisted && dropOldMark());
}

export const setSignInMark = () => sessionStorage.setItem(name, 'true');

/**
 * Call this when a popup is open: it has its own copy of the mark. But a frame on another website
 * shares no storage with its popup, so there the mark stays until `takeSignInMark` finds it.
 */
export function leaveMarkToPopup() {
  if (!isWithinIframe()) sessionStorage.removeItem(name);
}

function getOpenerStorage(): Storage | undefined {
  try {
    return window.opener?.sessionStorage;
  } catch {
    return undefined; // the opener shows another website
  }
}

/** Removes the mark. Returns whether it was there. */
export function takeSignInMark() {
  const marked = [sessionStorage, getOpenerStorage()].filter(storage => storage?.getItem(name));
  for (const storage of marked) storage!.removeItem(name);
  return marked.length > 0;
}
