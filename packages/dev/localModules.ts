import type { DevModule } from './devModules';

/** Your own rows, shown above the others in the developer menu. Don't commit them. */
export const localModules: DevModule[] = [];
