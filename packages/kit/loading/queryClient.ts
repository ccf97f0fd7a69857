import { notifyManager, QueryClient } from '@tanstack/react-query';

// by default each result waits for a timer before the screen re-renders
notifyManager.setScheduler(queueMicrotask);

/** The data that all roots of the process have loaded. Use it through the hooks of this folder. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      networkMode: 'always', // the library can't tell on phones whether there is a connection
      retry: false,
      refetchOnWindowFocus: false,
    },
  },
});

/** The app and the user to whom loaded data belong. Part of every query's key. */
export interface Owner {
  appKey: string;
  /** Absent for public data. Empty or 0 while nobody is signed in. */
  person?: string | number;
}

/** `pages` marks the data of `usePages`, which have another format than those of `useLoad`. */
export type OwnedKey = readonly [key: readonly unknown[] | null, owner: Owner, kind?: 'pages'];
