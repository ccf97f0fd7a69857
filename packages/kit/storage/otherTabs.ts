/** Only browsers have tabs. */
export function onProtectedItemChange(_listener: (key?: string) => void) {}
