/* Renders Keld's screens in a web page. See `keld.d.ts` in the same folder. */
(() => {
  /** The folder of this file. All other scripts load from there, too. */
  const url = new URL('.', document.currentScript.src).href.replace(/\/$/, '');
  globalThis.keldUrl = url;

  /** The paths of the scripts: the first ones, those that all screens share, and those of each screen. */
  const { first, shared, roots } = /* from the build */ {};

  const load = path =>
    new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = url + path;
      script.async = false; // keeps the order
      script.fetchPriority = 'high'; // these scripts also send the requests for the first screen
      script.onload = resolve;
      script.onerror = () => reject(new Error(`Keld could not load ${script.src}`));
      document.head.append(script);
    });
  const loaded = Promise.all(first.map(load));

  const preloaded = new Set();

  /** Downloads scripts at once. Otherwise the browser finds them only after it has run the first ones. */
  function preload(paths) {
    for (const path of paths) {
      if (preloaded.has(path)) continue;
      preloaded.add(path);
      const link = document.createElement('link');
      Object.assign(link, { rel: 'preload', as: 'script', fetchPriority: 'low', href: url + path });
      document.head.append(link);
    }
  }
  preload(shared);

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
    preload(roots[name] ?? []);
    screens.get(element)?.end();

    const container = document.createElement('div');
    container.style.cssText =
      'display: flex; flex-direction: column; ' +
      // as high as the element, or as the content if the element has no height
      'height: 100%; ' +
      // as wide as the element, which a wide screen would otherwise stretch
      'width: 0; min-width: 100%';

    let root;
    let hasEnded = false;
    const screen = {
      end() {
        hasEnded = true;
        root?.unmount();
        container.remove();
        if (screens.get(element) === screen) screens.delete(element);
      },
    };
    screens.set(element, screen);
    loaded
      .then(() => loadKeldRoots(name, props))
      .then(registry => {
        if (hasEnded) return;
        element.replaceChildren(container);
        root = registry.runApplication(name, { rootTag: container, initialProps: props });
      })
      .catch(error => {
        if (!hasEnded) showFailure(element);
        throw error; // for the console
      });
    return screen;
  }

  globalThis.keld = { start };
})();
