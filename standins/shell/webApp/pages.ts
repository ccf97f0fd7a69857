import type { ComponentType } from 'react';

/**
 * The pages of the church's web app, by their path below the church: "give" answers at `/grace/give`,
 * `/u/grace/give` and `/u/-CHURCH/give`. Parts that begin with ":" become route parameters.
 */
export const pages: Record<string, () => Promise<ComponentType<any>>> = {
  'embed/:id': async () => (await import('./EmbedPage')).EmbedPage,
  'media/d/:id': async () => (await import('~/nativeShell/routes/MediaPages')).MediaItemPage,
  'media/l/:id': async () => (await import('~/nativeShell/routes/MediaPages')).MediaSeriesPage,
};
