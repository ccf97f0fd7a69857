/** In `sessionStorage`, until the next page of the web app has loaded. */
const name = 'next_page_message';

/** Shows a message after this page has been left, for what people learn only then. */
export function showOnNextPage(message: string) {
  try {
    sessionStorage.setItem(name, message);
  } catch {
    // the browser stores nothing for this page, so there is no message
  }
}

/** The message that the last page has left, once. */
export function takeLastPageMessage() {
  try {
    const message = sessionStorage.getItem(name) ?? undefined;
    sessionStorage.removeItem(name);
    return message;
  } catch {
    return undefined;
  }
}
