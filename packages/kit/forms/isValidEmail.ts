/** Whether a text could be an e-mail address: only a letter to it can tell. */
export const isValidEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);
