/** A rough check for typing errors. Only an e-mail to the address proves that it exists. */
export const isValidEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);
