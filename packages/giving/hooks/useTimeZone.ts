import { useShellContext } from '~/kit/ShellContext';

/**
 * The church's time zone. Scheduled gifts are charged on a day there, so all dates of gifts are shown
 * in it. Phones know it from the app, web pages from the organisation.
 */
export function useTimeZone() {
  const { org, app } = useShellContext();
  return org?.timezone ?? app.timezone?.name;
}
