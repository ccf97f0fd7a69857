/*
 * Checks that keepPlace leaves the scroll position alone when a message is added above the newest
 * one.
 */
import { keepPlace } from './keepPlace';

test('older messages don’t end a scroll that is under way in Safari', async () => {
  Object.assign(globalThis, { CSS: { supports: () => false } });
  document.body.innerHTML = '<div><div><section><p>Amen</p></section></div></div>';
  const list = document.querySelector('div')!;
  const messages = document.querySelector('section')!;
  const scroll = jest.spyOn(Element.prototype, 'scrollTop', 'set');
  const stop = keepPlace(list, messages, () => true)!;
  messages.prepend(document.createElement('p'));
  // Mutation observers run as microtasks, so the callback is done before this timer. The test DOM
  // has no layout: the measured growth is 0.
  await new Promise(resolve => setTimeout(resolve));
  expect(scroll).not.toHaveBeenCalled();
  stop();
});
