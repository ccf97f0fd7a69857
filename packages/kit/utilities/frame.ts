import { hostPlatform } from '../host';

/** Whether this page runs in an iframe. */
export function isWithinIframe() {
  if (hostPlatform !== 'web') return false;
  try {
    return window.self !== window.top;
  } catch {
    return true; // the browser denies access to a parent page of another origin
  }
}

const postToParentPage = (message: object) => {
  if (isWithinIframe()) window.parent.postMessage(message, '*');
};

export function postContentHeight(height: number) {
  if (height) postToParentPage({ pageHeight: Math.max(600, height) });
}

export const postContentScrollToTop = () => postToParentPage({ scrollToTop: true });
