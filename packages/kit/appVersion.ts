/** The version of the screen layer, which moves apart from the version of the native app. */
export const version = '6.20.0';

/** The first nine digits of the commit that this build was made from. */
export const shortCommitHash = process.env.EXPO_PUBLIC_COMMIT_HASH ?? '';

export const appVersion = { version, shortCommitHash };
