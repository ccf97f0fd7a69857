import { setStringAsync } from 'expo-clipboard';

/** Resolves with false if the browser refuses. */
export const copyToClipboard = (text: string) => setStringAsync(text).catch(() => false);
