import { protectedPrefix } from './storedKeys';

/** Browsers have no encrypted store, so secrets go to `localStorage`, with a prefix. */
const nameOf = (key: string) => protectedPrefix + key;

export const getItemAsync = async (key: string) => localStorage.getItem(nameOf(key));

export const setItemAsync = async (key: string, value: string) =>
  localStorage.setItem(nameOf(key), value);

export const deleteItemAsync = async (key: string) => localStorage.removeItem(nameOf(key));
