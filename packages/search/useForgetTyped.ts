import { useEffect, useEffectEvent } from 'react';

import { authEvents } from '~/auth/authEvents';

/**
 * Empties a field when its user signs out, or another one signs in. The search stays open behind the
 * sign-out, where the next person would find what the last one has typed.
 */
export function useForgetTyped(empty: () => void) {
  const onLeave = useEffectEvent(empty);
  useEffect(() => authEvents.listen('UserLeft', () => onLeave(), 'search'), []);
}
