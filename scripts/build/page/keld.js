/* Shows Keld's screens in a web page. `keld.d.ts`, beside this file, says how. */
(() => {
  /** Where this file lies, and with it all that loads later. */
  const address = new URL('.', document.currentScript.src).href.replace(/\/$/, '');
  globalThis.keldAddress = address;

  const load = path =>
    new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = address + path;
      script.async = false; // they run in this order
      script.onload = resolve;
      script.onerror = () => reject(new Error(`Keld could not load ${script.src}`));
      document.head.append(script);
    });
  const loaded = Promise.all(/* scripts */ [].map(load));

  const screens = new Map();

  function start(name, element, properties = {}) {
    screens.get(element)?.end();

    // as high as the element if that has a height, else as its own content
    const place = document.createElement('div');
    place.style.cssText = 'display: flex; flex-direction: column; height: 100%';
    element.append(place);

    let root;
    const screen = {
      end() {
        root?.unmount();
        place.remove();
        if (screens.get(element) === screen) screens.delete(element);
      },
    };
    screens.set(element, screen);
    loaded.then(() => {
      if (!place.isConnected) return;
      root = keldRoots.runApplication(name, { rootTag: place, initialProps: properties });
    });
    return screen;
  }

  globalThis.keld = { start };
})();
