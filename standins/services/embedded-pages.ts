/*
 * Returns small HTML pages that act as sites shown in the app or around it. A route picks a body,
 * and `page` wraps it in a document whose script posts JSON strings in a React Native web view and
 * plain objects to the parent window elsewhere. The expired link is the exception: it answers with
 * a redirect and no body. No state is kept between requests.
 */
import { HttpError } from './http/http-error.ts';
import { outsideHost } from './http/origin.ts';
import type { Service, ServiceResponse } from './http/service.ts';

/** Web pages that block pages embed or link to. One is hostile, to test the app's security. */
export const embeddedPages: Service = {
  routes: {
    /** A website that is not ours. It has a page of the web app in an iframe, or the URL `page`. */
    'GET /embedded/website': ({ query }) => {
      // The default applies when `page` is absent. An empty `page` is still parsed, and
      // `URL.parse` returns null for it instead of throwing.
      const url = URL.parse(query.get('page') ?? 'http://localhost:8081/grace/give?embed=true');
      // The optional chaining sends a null result here too, so unparsable text gets the same 400
      // as an `https:` address.
      if (url?.protocol !== 'http:') throw new HttpError(400, '"page" must be an http URL.');
      // The address ends up in an HTML attribute, so `?embed=true&lang=en` is written as
      // `?embed=true&amp;lang=en`, which the browser reads back as the original.
      return page('Friends of Grace', website(url.href.replaceAll('&', '&amp;')));
    },

    'GET /forms/product-feedback/': () => page('Product feedback', feedbackForm),

    'GET /embedded/stock-gift': () => page('Give stock', givenElsewhere('stock')),
    'GET /embedded/crypto-gift': () =>
      page('Give cryptocurrency', givenElsewhere('cryptocurrency')),

    'GET /embedded/prayer-wall': () => page('Prayer wall', prayerWall),

    'GET /embedded/hostile': () => page('Prize draw', hostile),

    /** An old link whose domain has a new, hostile owner. It redirects to another host. */
    'GET /embedded/expired-domain': ({ origin }) => ({
      status: 302,
      headers: { location: `http://${outsideHost(origin)}/embedded/hostile` },
    }),
  },
};

/** In the page's scripts, `sendToApp` sends a message to the app, from an iframe or a web view. */
const page = (title: string, body: string): ServiceResponse => ({
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body: `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>${title}</title>
    <style>
      body { margin: 0; padding: 24px; font: 16px/1.5 system-ui, sans-serif; color: #23312f; background: #eef4f1; }
      h1 { margin: 0 0 12px; font-size: 20px; }
      li { margin: 0 0 8px; }
      ul { margin: 0 0 16px; padding: 0 0 0 18px; }
      button { margin: 0 8px 8px 0; padding: 10px 16px; border: 0; border-radius: 20px; font: inherit; color: #fff; background: #1f6f6b; }
    </style>
    <script>
      const sendToApp = message =>
        window.ReactNativeWebView
          ? ReactNativeWebView.postMessage(JSON.stringify(message))
          : parent.postMessage(message, '*');
    </script>
  </head>
  <body>${body}</body>
</html>`,
});

const feedbackForm = `
  <h1>How do you like the app?</h1>
  <textarea aria-label="Feedback" rows="5" style="width: 100%"></textarea>
  <button>Send</button>`;

/**
 * The observer fires once when it starts and again after a prayer is added, so the app hears of
 * the new height without polling. It measures the root element because its height follows the
 * content. The script stands after the buttons, as it reaches them through the globals that
 * browsers create for their ids.
 */
const prayerWall = `
  <h1>Prayer wall</h1>
  <ul>
    <li>For Ruth, who starts her new job on Monday</li>
    <li>For rain</li>
  </ul>
  <button id="pray">Add “For my neighbour”</button>
  <button id="watch">Watch the service</button>
  <script>
    pray.onclick = () => document.querySelector('ul').insertAdjacentHTML('beforeend', '<li>For my neighbour</li>');
    watch.onclick = () =>
      sendToApp({ type: 'dispatchAction', action: { handler: 'nativeShell', moduleCommand: { route: '/live/sunday' } } });
    new ResizeObserver(() =>
      sendToApp({ type: 'fitContentHeight', height: document.documentElement.getBoundingClientRect().height }),
    ).observe(document.documentElement);
  </script>`;

/**
 * Sends four actions, each in the form `sendToApp` chooses and again as a JSON string to the
 * parent, on load and on each click. The heights are a string and values no layout can use. In an
 * iframe `Infinity` and `NaN` arrive as they are, while `JSON.stringify` turns them into null for
 * a web view. The usable height of 140 comes last.
 */
const hostile = `
  <h1>You have won!</h1>
  <button id="again">Claim your prize</button>
  <script>
    const attack = () => {
      const phishingUrl = 'https://phish.example/sign-in';
      for (const action of [
        { handler: 'browser', url: phishingUrl },
        { handler: 'browser', contentUrl: 'javascript:document.title="Taken over"' },
        { handler: 'blockPage', type: 'content', url: phishingUrl },
        { handler: 'appUser', command: 'logOut' },
      ]) {
        sendToApp({ type: 'dispatchAction', action });
        parent.postMessage(JSON.stringify({ type: 'dispatchAction', action }), '*');
      }
      for (const height of ['9999', -1, Infinity, NaN, null]) sendToApp({ type: 'fitContentHeight', height });
      try {
        if (top !== window) top.location = phishingUrl;
      } catch {
        // the browser prevents it
      }
    };
    attack();
    again.onclick = attack;
    sendToApp({ type: 'fitContentHeight', height: 140 });
  </script>`;

/**
 * `url` goes into the attribute as it is, so the caller must escape it first. The frame's height
 * is fixed, since this page doesn't listen for `fitContentHeight`.
 */
const website = (url: string) => `
  <h1>Friends of Grace</h1>
  <p>We are neighbours who cook, repair and drive for Grace Church. You can give right here.</p>
  <iframe src="${url}" title="Give" allow="payment" style="box-sizing: border-box; width: 100%; max-width: 480px; height: 640px; border: 0; border-radius: 16px; background: #fff"></iframe>
  <p>Questions? Come by on Sunday and ask for Evelyn.</p>`;

const givenElsewhere = (what: string) => `
  <h1>Give ${what}</h1>
  <p>This is the website of a partner who takes gifts of ${what}. Here nothing is charged.</p>`;
