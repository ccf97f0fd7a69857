import type { ComponentType } from 'react';

/**
 * The pages of the church's web app, by their path below the church: "give" answers at `/grace/give`,
 * `/u/grace/give` and `/u/-CHURCH/give`. Parts that begin with ":" become route parameters.
 */
export const pages: Record<string, () => Promise<ComponentType<any>>> = {
  'live/:mediaItemId': async () => (await import('~/liveChat/LiveChatScreen')).LiveChatScreen,
};
