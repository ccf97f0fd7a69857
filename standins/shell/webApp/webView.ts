import type { Shell } from '../phone/start';

/** The stand-in phone, if its web view shows this page. */
function findPhone(): Shell | undefined {
  try {
    return window.parent === window ? undefined : window.parent.shell;
  } catch {
    return undefined; // another website has embedded this page
  }
}

const phone = findPhone();

/** The headers with which the app's web view requests its pages. A browser has none. */
export const webViewHeaders: Record<string, string> = phone?.webView.getHeaders() ?? {};

interface NavigateEvent extends Event {
  destination: { url: string };
}

if (phone) {
  const showTitle = () => phone.webView.showTitle(document.title);
  new MutationObserver(showTitle).observe(document.head, { childList: true, subtree: true });
}

/** A web view passes the app's own links to the app, instead of opening them. */
if (phone) {
  const { navigation } = window as unknown as { navigation?: EventTarget };
  navigation?.addEventListener('navigate', event => {
    const { url } = (event as NavigateEvent).destination;
    if (phone.webView.openDeepLink(url)) event.preventDefault();
  });
}
