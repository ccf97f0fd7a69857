/* Renders Keld's screens in a web page. See `keld.d.ts` in the same folder. */
(() => {
  /** The folder of this file. All other scripts load from there, too. */
  const url = new URL('.', document.currentScript.src).href.replace(/\/$/, '');
  globalThis.keldUrl = url;

  const load = path =>
    new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = url + path;
      script.async = false; // keeps the order
      script.onload = resolve;
      script.onerror = () => reject(new Error(`Keld could not load ${script.src}`));
      document.head.append(script);
    });
  const loaded = Promise.all(/* scripts */ [].map(load));

  const screens = new Map();

  function start(name, element, props = {}) {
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
