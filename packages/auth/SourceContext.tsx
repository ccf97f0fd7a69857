import { createContext, type ReactNode, useContext } from 'react';

/** The features that need a sign-in. Token requests contain the feature as "source". */
export const SOURCE_TYPES = {
  APP: 'app',
  DONATIONS: 'donations',
  LIVE_CHAT: 'live_chat',
  MESSAGING: 'messaging',
  EVENT_PAYMENT: 'event_payment',
  PAYMENT_FORM: 'payment_form',
  PLAYER: 'player',
  SCHEDULE: 'schedule',
} as const;
export type Source = (typeof SOURCE_TYPES)[keyof typeof SOURCE_TYPES];

export const SourceContext = createContext<Source | undefined>(undefined);

export const useSourceContext = () => useContext(SourceContext);

export const SourceContextProvider = (props: { source?: Source; children?: ReactNode }) => (
  <SourceContext value={props.source}>{props.children}</SourceContext>
);
