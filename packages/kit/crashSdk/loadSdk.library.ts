/** Used in the library for other Expo projects, which have their own crash reporting. */
export async function loadSdk() {}

export function loadSdkNow() {}
