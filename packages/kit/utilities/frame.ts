import { hostPlatform } from '../host';

/** Whether another web page shows this one in a frame. */
export function isWithinIframe() {
  if (hostPlatform !== 'web') return false;
  try {
    return window.self !== window.top;
  } catch {
    return true; // a page of another origin, which we may not look at
  }
}

const tellEmbeddingPage = (message: object) => {
  if (isWithinIframe()) window.parent.postMessage(message, '*');
};

export function postContentHeight(height: number) {
  if (height) tellEmbeddingPage({ pageHeight: Math.max(600, height) });
}

export const postContentScrollToTop = () => tellEmbeddingPage({ scrollToTop: true });
