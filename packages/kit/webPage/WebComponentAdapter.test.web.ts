/*
 * Checks with a fake `keld` when an element starts and ends its root, and with which props.
 */
import { WebComponentAdapter } from './WebComponentAdapter';

const end = jest.fn();
const start = jest.fn(() => ({ end }));
Object.assign(globalThis, { keld: { start } });

/**
 * The element gathers changes in a microtask, which runs before this timer.
 */
const settled = () => new Promise(resolve => setTimeout(resolve));

test('an element shows its root, with its attributes and properties', async () => {
  document.body.innerHTML =
    '<qn-test app-key="CHURCH" has-button unknown="1"></qn-test><qn-test></qn-test>';
  const element = document.querySelector('qn-test') as HTMLElement & { pathPrefix?: string };
  element.pathPrefix = 'early'; // before the script has loaded
  customElements.define(
    'qn-test',
    WebComponentAdapter('Test', { appKey: String, pathPrefix: String, hasButton: Boolean }),
  );
  await settled();
  const props = { appKey: 'CHURCH', pathPrefix: 'early', hasButton: true };
  // The second element has no app key, so it starts nothing.
  expect(start.mock.calls).toEqual([['Test', element, props]]);

  // Two changes in the same turn cause a single restart.
  element.setAttribute('has-button', 'false');
  element.pathPrefix = undefined;
  await settled();
  expect(end).toHaveBeenCalledTimes(1);
  // `pathPrefix` is passed as undefined, which this matcher treats like an absent property.
  expect(start).toHaveBeenLastCalledWith('Test', element, { appKey: 'CHURCH', hasButton: false });

  // Leaving the page ends the root without another start.
  element.remove();
  await settled();
  expect(end).toHaveBeenCalledTimes(2);
  expect(start).toHaveBeenCalledTimes(2);
});
