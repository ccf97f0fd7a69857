/*
 * Reads the page's address parameters and gives one boolean for each switch.
 */
import { useRouter } from '~/kit/navigation/useRouter';

/** Parameters in the page's address, each "0" to turn something off. */
const switches = ['audio', 'video', 'info', 'logoWatermark', 'shareable', 'embeddable'] as const;
type Switch = (typeof switches)[number];

/**
 * A missing parameter gives undefined, which differs from "0", so it counts as on, as does
 * "false".
 */
export const parseBooleanQueryParam = (value?: string) => value?.toLowerCase() !== '0';

export function useEmbedQuerySwitches() {
  const { params } = useRouter<Record<Switch, string>>();
  return Object.fromEntries(
    switches.map(name => [name, parseBooleanQueryParam(params[name])]),
  ) as Record<Switch, boolean>;
}
