/** What `keld.js` gives a web page. */
declare const keld: {
  /**
   * Shows one of Keld's screens in an element of the page, in place of what it showed before. Several
   * elements can show one each.
   *
   * The screen fills an element that has a height of its own, and scrolls in it. In an element
   * without one it is as high as its content, and scrolls with the page.
   *
   * @param name the root, as the native shell names it, such as "BlockPage"
   * @param properties what that root is started with, such as `{ appKey: 'CHURCH' }`
   */
  start(name: string, element: HTMLElement, properties?: Record<string, unknown>): KeldScreen;
};

interface KeldScreen {
  /** Takes the screen out of the page and ends all that it does. */
  end(): void;
}
