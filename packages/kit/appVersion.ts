/** The version of Keld. The native app has a version of its own. */
export const version = '6.20.0';

/** The first nine characters of the commit hash of this build. */
export const shortCommitHash = process.env.EXPO_PUBLIC_COMMIT_HASH ?? '';

export const appVersion = { version, shortCommitHash };
