/** What `keld.js` adds to a web page. It is described beside that file. */
declare const keld: {
  start(root: string, element: HTMLElement, props: object): { end(): void };
};

type PropertyType = typeof String | typeof Boolean;

/** "appKey" is the attribute "app-key" in HTML. */
const toAttribute = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/**
 * Creates the class of a custom element that shows a root, so that a website needs no script of its own:
 *
 *     customElements.define('qn-groups', WebComponentAdapter('Groups', { appKey: String }));
 *     <qn-groups app-key="CHURCH"></qn-groups>
 *
 * `properties` are the launch properties that the website can set, as attributes or in scripts. The root
 * starts again when one of them changes. It needs the one that is called `appKey`.
 */
export function WebComponentAdapter(root: string, properties: Record<string, PropertyType>) {
  const names = Object.keys(properties);

  class RootElement extends HTMLElement {
    static observedAttributes = names.map(toAttribute);
    #screen?: { end(): void };
    #isChanging = false;

    connectedCallback() {
      // what a script has set before the element was defined
      for (const name of names.filter(name => Object.hasOwn(this, name))) {
        const value = Reflect.get(this, name);
        Reflect.deleteProperty(this, name);
        Reflect.set(this, name, value);
      }
      this.style.display ||= 'block';
      this.#change();
    }

    disconnectedCallback() {
      this.#change();
    }

    attributeChangedCallback() {
      this.#change();
    }

    /** Several attributes can change at once, and an element that moves leaves the page and comes back. */
    #change() {
      if (this.#isChanging) return;
      this.#isChanging = true;
      queueMicrotask(() => {
        this.#isChanging = false;
        this.#screen?.end();
        const props = Object.fromEntries(names.map(name => [name, Reflect.get(this, name)]));
        const canStart = this.isConnected && props.appKey;
        this.#screen = canStart ? keld.start(root, this, props) : undefined;
      });
    }
  }

  for (const name of names) {
    const attribute = toAttribute(name);
    const isFlag = properties[name] === Boolean;
    Object.defineProperty(RootElement.prototype, name, {
      get(this: RootElement) {
        const text = this.getAttribute(attribute) ?? undefined;
        return isFlag ? text !== undefined && text !== 'false' : text;
      },
      set(this: RootElement, value?: string | boolean | null) {
        if (value === undefined || value === null || value === false)
          this.removeAttribute(attribute);
        else this.setAttribute(attribute, value === true ? '' : value);
      },
    });
  }
  return RootElement;
}
