// jsdom has no media queries
window.matchMedia = () => ({ matches: false, addListener() {}, removeListener() {} });
