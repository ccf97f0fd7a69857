import type { DevModule } from './devModules';

/** Rows of your own, shown ahead of the menu's. Leave the list empty when you commit. */
export const localModules: DevModule[] = [];
