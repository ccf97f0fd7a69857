import { useEffect, useEffectEvent, useRef } from 'react';

import type { PreCheckPass } from '~/checkIn/preCheckPass';
import { useRouter } from '~/kit/navigation/useRouter';

import { readPass } from '../pass/readPass';

/** Calls back once for each pass with which the page opens: people may change what it has chosen. */
export function usePass(onPass: (pass: PreCheckPass) => void) {
  const { qrCode } = useRouter<{ qrCode: string }>().params;
  const applied = useRef<string>(undefined);
  const apply = useEffectEvent(onPass);
  useEffect(() => {
    if (!qrCode || applied.current === qrCode) return;
    applied.current = qrCode;
    const pass = readPass(qrCode);
    if (pass) apply(pass);
  }, [qrCode]);
}
