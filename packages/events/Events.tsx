import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';

import { EventScreen } from './EventScreen';

interface EventsProps extends LaunchProps {
  /** The URL of the event, on the feeds service. */
  url?: string;
}

/** The root "Events": the page of one event. */
export const Events = (props: EventsProps) => (
  <AppRoot {...props}>
    <EventScreen url={props.url} />
  </AppRoot>
);
