import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { getNativeDeviceName } from '~/kit/NativeHelpers';
import { within } from '~/kit/utilities/within';

import type { KioskSettings } from './kioskSettings';

const timeoutMs = 1000;

/** The name that staff have given to the device, or else its own. Undefined until it is known. */
export function useDeviceName(settings?: KioskSettings) {
  const { t } = useTranslation('check-in');
  const [ownName, setOwnName] = useState<string>();

  useEffect(() => {
    void within(timeoutMs, getNativeDeviceName())
      .catch(() => '')
      .then(name => setOwnName(name || ''));
  }, []);

  return settings && (settings.deviceName || (ownName === '' ? t('titleCheckIn') : ownName));
}
