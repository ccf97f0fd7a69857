/**
 * A mark in the browser's `sessionStorage` that this person has opened a provider's sign-in page. The
 * landing page accepts tokens from its URL only where it finds the mark. Otherwise anybody could send
 * a link that signs people in to a stranger's account, and read what they enter there.
 */
const name = 'keld:sign-in';

export const setSignInMark = () => sessionStorage.setItem(name, 'true');

export const removeSignInMark = () => sessionStorage.removeItem(name);

/** Removes the mark. Returns whether it was there. */
export function takeSignInMark() {
  const wasSet = sessionStorage.getItem(name) !== null;
  removeSignInMark();
  return wasSet;
}
