import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native-web';

/** Makes a rule as strong as one for an id. No element has this id. */
const strong = ':not(#_)';

const elements = 'a, button, h1, h2, h3, h4, h5, h6, hr, img, input, option, select, textarea';

/**
 * Websites that show our screens often style all buttons, links or headings, and those under the mouse.
 * These rules undo that. Buttons then need the page's font, because browsers give them another one.
 */
const style = document.createElement('style');
style.textContent = `
  div:where([data-keld]) :is(${elements})${strong} { all: revert }
  div:where([data-keld]) button${strong} { font-family: inherit }
  [data-keld] {
    display: contents;
    letter-spacing: normal;
    text-indent: 0;
    text-shadow: none;
    text-transform: none;
    word-spacing: normal;
  }`;
document.head.append(style);

/**
 * The classes of react-native-web must win against the rules above. Outside of our screens they keep their
 * strength, for apps that use the library and have style sheets of their own.
 */
const strengthen = (selectors: string) =>
  selectors.replace(/(\.[a-z][\w-]*)([^,]*)/g, `$&, [data-keld] $1${strong}$2`);

function strengthenClasses() {
  const { id } = StyleSheet.getSheet();
  const sheet = (document.getElementById(id) as HTMLStyleElement).sheet!;
  for (const rule of Array.from(sheet.cssRules) as CSSStyleRule[]) {
    if (rule.selectorText) rule.selectorText = strengthen(rule.selectorText); // keyframes have none
  }
  const insertRule = sheet.insertRule.bind(sheet);
  sheet.insertRule = (rule, index) => insertRule(rule.replace(/^[^{]+/, strengthen), index);
}
strengthenClasses();

/** Keeps the styles of a website away from its children. */
export const OwnStyles = ({ children }: { children: ReactNode }) => (
  <div data-keld="">{children}</div>
);
