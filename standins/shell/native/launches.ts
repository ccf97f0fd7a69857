const storedKey = 'standins:launches';

/** How often the phone has started the app. Each browser profile is a phone of its own. */
let count = Number(localStorage.getItem(storedKey));

export const countLaunch = () => localStorage.setItem(storedKey, String(++count));

export const getLaunchCount = () => count;
