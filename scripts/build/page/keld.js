/* Renders Keld's screens in a web page. See `keld.d.ts` in the same folder. */
(() => {
  /** A page that contains the text of this file has its address in `data-src`. */
  const { src, dataset } = document.currentScript;
  /** The folder of this file. All other scripts load from there, too. */
  const url = new URL('.', src || new URL(dataset.src, document.baseURI)).href.replace(/\/$/, '');
  globalThis.keldUrl = url;

  /**
   * The version of Keld, and the paths of its scripts: the first ones, those that all screens share, and
   * those of each screen. The first one of a screen joins many small ones.
   */
  const { version, first, shared, roots } = /* from the build */ {};

  const loads = {};

  const load = path =>
    (loads[path] ??= new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = url + path;
      script.async = false; // keeps the order
      script.fetchPriority = 'high'; // these scripts also send the requests for the first screen
      script.onload = resolve;
      script.onerror = () => reject(new Error(`Keld could not load ${script.src}`));
      document.head.append(script);
    }));
  const loaded = Promise.all(first.map(load));

  /** On a slow line, the first scripts would take three times as long beside all others. */
  const headStart = Promise.race([
    loaded.catch(() => {}),
    new Promise(resolve => setTimeout(resolve, 500)),
  ]);

  const preloaded = new Set();

  /** Downloads scripts early. Otherwise the browser finds them only after it has run the first ones. */
  async function preload(paths) {
    await headStart;
    for (const path of paths) {
      if (preloaded.has(path)) continue;
      preloaded.add(path);
      const link = document.createElement('link');
      Object.assign(link, { rel: 'preload', as: 'script', fetchPriority: 'low', href: url + path });
      document.head.append(link);
    }
  }
  preload(shared);

  /** Whether this browser has stored the page, as `CacheService.ts` does. */
  function isStored(url) {
    try {
      return localStorage.getItem(`downloader:${url}`) !== null;
    } catch {
      return false; // the browser stores nothing
    }
  }

  /**
   * Requests a page for a new guest before any script of Keld has loaded. Address and headers are those of
   * `prefetchPage.ts`, which takes the answer and shows the first words of the page.
   */
  function requestPage(name, element, props) {
    const { appKey, url } = props;
    // others could be a token, or change the page
    const isSimple = Object.keys(props).every(prop => ['appKey', 'url', 'theme'].includes(prop));
    if (name !== 'BlockPage' || !appKey || !url || !isSimple) return undefined;
    if (url.includes('{lat}') || isStored(url)) return undefined;
    const address = `${url}${url.includes('?') ? '&' : '?'}timestamp=${Date.now()}`;
    const headers = {
      'tov-keld-version': version,
      'tov-active-appkey': appKey,
      'tov-app-version': version,
      'tov-device-os': 'web',
      'tov-platform': 'web',
      'X-Tov-Service': 'keld-app',
    };
    const response = fetch(address, { headers });
    response.catch(() => {}); // Keld asks again
    return { element, response };
  }

  const screens = new Map();

  /** Does nothing if the element contains something else to show instead of the screen. */
  function showFailure(element) {
    if (element.textContent.trim()) return;
    const retry = document.createElement('button');
    retry.textContent = 'Retry';
    retry.onclick = () => location.reload(); // also gets the URLs of a new release
    element.replaceChildren('There was an issue loading this content. ', retry);
  }

  function start(name, element, props = {}) {
    const scripts = roots[name] ?? [];
    const [joined] = scripts;
    const preloading = preload(scripts);
    screens.get(element)?.end();

    const container = document.createElement('div');
    container.style.cssText =
      'display: flex; flex-direction: column; ' +
      // as high as the element, or as the content if the element has no height
      'height: 100%; ' +
      // as wide as the element, which a wide screen would otherwise stretch
      'width: 0; min-width: 100%';

    const early = requestPage(name, element, props);
    function endEarlyPage() {
      if (!early) return;
      early.isOver = true;
      early.words?.remove();
    }

    let root;
    let hasEnded = false;
    const screen = {
      end() {
        hasEnded = true;
        endEarlyPage();
        root?.unmount();
        container.remove();
        if (screens.get(element) === screen) screens.delete(element);
      },
    };
    screens.set(element, screen);
    Promise.all([loaded, preloading])
      .then(() =>
        Promise.all([
          loadKeldRoots(name, props, early),
          joined && load(joined).catch(() => {}), // Keld then loads the small ones
        ]),
      )
      .then(([registry]) => {
        if (hasEnded) return;
        if (early) early.isOver = true;
        if (early?.words) early.words.layOver(container);
        else element.replaceChildren(container);
        root = registry.runApplication(name, { rootTag: container, initialProps: props });
      })
      .catch(error => {
        endEarlyPage();
        if (!hasEnded) showFailure(element);
        throw error; // for the console
      });
    return screen;
  }

  globalThis.keld = { start };
})();
