// jsdom lacks these
window.matchMedia = () => ({ matches: false, addListener() {}, removeListener() {} });
window.TextEncoder = require('node:util').TextEncoder;
// and measures nothing: a test says how large a view is (`giveSize`)
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
