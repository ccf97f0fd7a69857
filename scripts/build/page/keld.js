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

  function start(name, element, props = {}) {
    preload(roots[name] ?? []);
    screens.get(element)?.end();

    // as high as the element, or as the content if the element has no height
    const container = document.createElement('div');
    container.style.cssText = 'display: flex; flex-direction: column; height: 100%';
    element.append(container);

    let root;
    const screen = {
      end() {
        root?.unmount();
        container.remove();
        if (screens.get(element) === screen) screens.delete(element);
      },
    };
    screens.set(element, screen);
    loaded
      .then(() => loadKeldRoots(name, props))
      .then(registry => {
        if (!container.isConnected) return;
        root = registry.runApplication(name, { rootTag: container, initialProps: props });
      });
    return screen;
  }

  globalThis.keld = { start };
})();
