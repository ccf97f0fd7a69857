import type { AppRegistry } from 'react-native';

/**
 * A page of somebody's own website with one of our custom elements. The address has its name and its
 * attributes: `/elements/qn-account?app-key=CHURCH`.
 */
const [, tag] = /^\/elements\/([\w-]+)/.exec(location.pathname) ?? [];

export const isElementPage = Boolean(tag);

/** Does what `keld.js` does on a real website. */
export function showElement(view: HTMLElement, registry: typeof AppRegistry) {
  Object.assign(globalThis, {
    keld: {
      start(root: string, element: HTMLElement, initialProps: object) {
        const rootTag = element.appendChild(document.createElement('div'));
        rootTag.style.cssText = 'display: flex; flex-direction: column; height: 100%';
        const screen: any = registry.runApplication(root, { rootTag, initialProps } as any);
        return {
          end() {
            screen.unmount();
            rootTag.remove();
          },
        };
      },
    },
  });

  const title = document.createElement('h1');
  title.textContent = 'Friends of Grace';
  const element = document.createElement(tag);
  for (const [name, value] of new URLSearchParams(location.search))
    element.setAttribute(name, value);
  element.style.height = 'calc(100vh - 100px)';
  const events = document.createElement('output');
  for (const name of ['account-saved', 'account-deleted'])
    window.addEventListener(name, () => (events.textContent = name));
  view.style.display = 'block';
  view.append(title, events, element);
}
