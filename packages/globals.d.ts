/** Metro writes the value of each `process.env.EXPO_PUBLIC_…` into the bundle. */
declare const process: { env: Record<string, string | undefined> };
