/** Projects of others that show our screens report crashes themselves. */
export async function loadSdk() {}

export function loadSdkNow() {}
