/** Phones send keys only to text fields. */
export function useKeys(_onKey: (key: string) => void) {}
