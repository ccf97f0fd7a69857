// `browser.ts` imports the part of Expo that browsers need
export {};
