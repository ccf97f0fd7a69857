import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { ITokenStatus } from '~/service/kioskToken';

import { DEFAULT_APP_KEY } from '../device/kioskSettings';
import { type KioskContextValue, useKioskContext } from '../KioskContext';
import { hasPasscode } from '../settings';
import { type PageName, setUpPages } from './pages';

/** Undefined while it isn't known whether the kiosk has a passcode. */
function findFirstPage(kiosk: KioskContextValue): PageName | undefined {
  const { loading, appKey, tokenStatus, selectedKiosk, unlockCode, unlockCodeStatus } = kiosk;
  if (loading) return undefined;
  if (appKey === DEFAULT_APP_KEY || tokenStatus === ITokenStatus.Missing) return 'GetStarted';
  if (tokenStatus === ITokenStatus.Expired) return 'FindAndScan';
  if (selectedKiosk?.kiosk_type !== 'kiosk-config') return 'KioskManager';
  if (unlockCodeStatus === undefined) return undefined;
  if (unlockCodeStatus !== 200) return 'GetStarted';
  return unlockCode ? 'PinScreenWithoutHeader' : 'KioskManager';
}

/**
 * The page with which the kiosk starts. A kiosk that can't work yet, for example because it starts
 * before the network does, gets another one as soon as it can.
 */
export function useFirstPage() {
  const { t } = useTranslation('check-in');
  const { showSnackbar } = useSnackbarContext();
  const kiosk = useKioskContext();
  const found = findFirstPage(kiosk);
  const [first, setFirst] = useState<PageName>();
  const isWorking = first !== undefined && !setUpPages.includes(first);

  // the pages of the staff must be closed before any page shows
  const mustLock = found !== undefined && !isWorking && hasPasscode(kiosk) && !kiosk.isLocked;
  const lock = useEffectEvent(() => void kiosk.setIsLocked(true));
  useEffect(() => {
    if (mustLock) lock();
  }, [mustLock]);
  if (found && found !== first && !isWorking && !mustLock) setFirst(found);

  const { unlockCodeStatus: code = 200 } = kiosk;
  const hasFailed = !isWorking && code !== 200;
  const explain = useEffectEvent(() =>
    showSnackbar(t('textErrorOccurredFetchingUnlockCodes', { code })),
  );
  useEffect(() => {
    if (hasFailed) explain();
  }, [hasFailed]);

  return first;
}
