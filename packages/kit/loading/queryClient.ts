import { notifyManager, QueryClient } from '@tanstack/react-query';

// by default every result reaches the screen a timer later
notifyManager.setScheduler(queueMicrotask);

/** Holds what all roots of the process have loaded. Use it through the hooks of this folder. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      networkMode: 'always', // phones never tell the library that they are online again
      retry: false,
      refetchOnWindowFocus: false,
    },
  },
});

/** Whose data a query holds. It is part of every query's key. */
export interface Owner {
  appKey: string;
  /** Absent for public data. Empty or 0 while nobody is signed in. */
  person?: string | number;
}

/** `pages` keeps a list that is loaded page by page apart from one that is loaded whole. */
export type OwnedKey = readonly [key: readonly unknown[] | null, owner: Owner, kind?: 'pages'];
