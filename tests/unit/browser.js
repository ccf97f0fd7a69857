const v8 = require('node:v8');

// jsdom lacks these
window.matchMedia = () => ({ matches: false, addListener() {}, removeListener() {} });
window.TextEncoder = require('node:util').TextEncoder;
window.structuredClone = value => v8.deserialize(v8.serialize(value));
// and measures nothing: a test says how large a view is (`giveSize`)
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
