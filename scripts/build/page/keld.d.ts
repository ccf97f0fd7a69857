/** Available in a web page that includes `keld.js`. */
declare const keld: {
  /**
   * Renders a screen in an element. It replaces the screen that `start` rendered there before. A page
   * can have several screens, each in its own element.
   *
   * The screen replaces what the element contains, such as a text for visitors without JavaScript.
   *
   * Give the element a height. Only a BlockPage also works without one: it is then as high as its
   * content and scrolls with the page.
   *
   * New guests read the first words of a BlockPage before its scripts have loaded, if its only props are
   * `appKey`, `url` and `theme`. Set the `theme` ("light" or "dark") if your app is dark and your website
   * isn't, or the other way round. Otherwise these words change their colours when the page appears.
   *
   * @param name the name of the root component, such as "BlockPage": see `index.ts` in Keld's repository
   * @param props the props of that component, such as `{ appKey: 'CHURCH' }`
   */
  start(name: string, element: HTMLElement, props?: Record<string, unknown>): KeldScreen;
};

interface KeldScreen {
  /** Removes the screen from the page. */
  end(): void;
}
