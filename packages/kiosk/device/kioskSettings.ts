import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import type { StoredKey } from '~/kit/storage/storedKeys';
import { createLock } from '~/kit/utilities/createLock';
import type { KioskConfig } from '~/service/CheckInService';
import type { CheckInStation } from '~/service/ZedozProxyService';

/** The app key of a kiosk that isn't set up. */
export const DEFAULT_APP_KEY = 'KIOSKS';

/** What a kiosk shows: our own check-in, or a station of the church-management system. */
export type AssignedKiosk =
  | { kiosk_type: 'kiosk-config'; kiosk_config: KioskConfig; checkin_station?: undefined }
  | { kiosk_type: 'checkin_station'; checkin_station: CheckInStation; kiosk_config?: undefined };

export interface KioskPrinter {
  /** For people. */
  name: string;
  /**
   * "ipp://…" for a printer of the system. Otherwise the IP address or, for Bluetooth, the serial
   * number of a label printer.
   */
  url: string;
}

export type LabelSizeId = 'DK-2205' | 'DK-1201' | 'DK-1202';

/** What a kiosk remembers when it restarts. */
export interface KioskSettings {
  appKey: string;
  kioskDeviceId?: string;
  selectedKiosk: AssignedKiosk | null;
  /** The kiosk's own print station. */
  directPrintStationId?: string;
  /** The print station that gets the labels: the kiosk's own, or another one. */
  selectedPrintStationId?: string;
  printer?: KioskPrinter;
  labelSizeId: LabelSizeId;
  /** The name that staff have given to the device. */
  deviceName?: string;
  isLocked: boolean;
}

type Name = keyof KioskSettings;

const recordOf = (kiosk?: AssignedKiosk | null) => kiosk?.kiosk_config ?? kiosk?.checkin_station;

/** Whether both are the same configuration or station, perhaps in different versions. */
export const isSameKiosk = (one?: AssignedKiosk | null, other?: AssignedKiosk | null) =>
  one?.kiosk_type === other?.kiosk_type && recordOf(one)?.id === recordOf(other)?.id;

const keys = {
  appKey: 'check_in_app_key',
  kioskDeviceId: 'check_in_device_id',
  selectedKiosk: 'assigned-kiosk',
  directPrintStationId: 'direct-print-station-id',
  selectedPrintStationId: 'selected-print-station-id',
  printer: 'selected-printer',
  labelSizeId: 'selected-label-size',
  deviceName: 'device-name',
  isLocked: 'kiosk-is-locked',
} satisfies Record<Name, StoredKey>;

const names = Object.keys(keys) as Name[];

/** The other settings are stored as plain text. */
const storedAsJson: Name[] = ['selectedKiosk', 'printer', 'isLocked'];

const defaults: KioskSettings = {
  appKey: DEFAULT_APP_KEY,
  selectedKiosk: null,
  labelSizeId: 'DK-1202',
  isLocked: false,
};

async function readSetting(name: Name) {
  const text = await getStoredItem(keys[name]);
  if (!text) return undefined;
  if (!storedAsJson.includes(name)) return text;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

async function writeSetting(name: Name, value: KioskSettings[Name]) {
  if (!value) return removeStoredItem(keys[name]);
  return setStoredItem(keys[name], typeof value === 'string' ? value : JSON.stringify(value));
}

/** Reads the settings once. `save` resolves when a value is stored, and without one removes it. */
export function useKioskSettings() {
  const [settings, setSettings] = useState<KioskSettings>();
  const latest = useRef(defaults);
  // each change is stored before the next one, and none before the settings are read
  const [withLock] = useState(createLock);

  function change(changes: Partial<KioskSettings>) {
    latest.current = { ...latest.current, ...changes };
    setSettings(latest.current);
  }

  const read = useEffectEvent(() =>
    withLock(async () => {
      const values = await Promise.all(names.map(readSetting));
      const stored = names.flatMap((name, index) =>
        values[index] === undefined ? [] : [[name, values[index]]],
      );
      change(Object.fromEntries(stored));
    }),
  );
  useEffect(() => void read(), []);

  const save = <Setting extends Name>(name: Setting, value?: KioskSettings[Setting]) =>
    withLock(async () => {
      await writeSetting(name, value);
      change({ [name]: value || defaults[name] });
    });

  /** Stores a newer version of the assigned kiosk, unless staff have chosen another one by now. */
  const updateSelectedKiosk = (kiosk: AssignedKiosk) =>
    withLock(async () => {
      if (!isSameKiosk(kiosk, latest.current.selectedKiosk)) return;
      await writeSetting('selectedKiosk', kiosk);
      change({ selectedKiosk: kiosk });
    });

  /** Makes the kiosk one that isn't set up. */
  const clear = () =>
    withLock(async () => {
      latest.current = defaults;
      setSettings(defaults);
      await Promise.all(names.map(name => writeSetting(name, undefined)));
    });

  return { settings, save, updateSelectedKiosk, clear };
}
