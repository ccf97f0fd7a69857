import { useState } from 'react';

import { useRouter } from '~/kit/navigation/useRouter';

type StartParams = Record<'autoplay' | 't', string | null>;

const readStart = ({ autoplay, t }: Partial<StartParams>) => ({
  isAutomatic: autoplay !== undefined,
  /** In seconds. */
  at: Number(t) || undefined,
});

/**
 * How the address of the page starts the player: `autoplay` starts it at once, and `t` is the second at
 * which it starts. Call `finish` when it has played. Then the address no longer has them: otherwise a
 * reload or "Back" would return there from wherever people are. `start` stays until another link opens
 * the page, which also changes `link`.
 */
export function useAddressedStart() {
  const { params, removeParams } = useRouter<StartParams>();
  const asked = JSON.stringify(readStart(params));
  const isAsked = params.autoplay !== undefined || params.t !== undefined;
  const [state, setState] = useState({ asked, link: 0, start: readStart(params) });
  if (asked !== state.asked) {
    const opened = isAsked && { link: state.link + 1, start: readStart(params) };
    setState({ ...state, asked, ...opened });
  }
  return {
    link: state.link,
    start: state.start,
    finish: () => isAsked && removeParams('autoplay', 't'),
  };
}
