// web pages begin with `browser.ts`, which brings all that they need
export {};
