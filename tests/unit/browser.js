const { TextDecoder, TextEncoder } = require('node:util');
const v8 = require('node:v8');

// jsdom doesn't implement these
window.matchMedia = () => ({ matches: false, addListener() {}, removeListener() {} });
Object.assign(window, { TextDecoder, TextEncoder });
window.structuredClone = value => v8.deserialize(v8.serialize(value));
// jsdom has no layout, so no view ever changes its size. Tests set sizes with `giveSize`.
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
