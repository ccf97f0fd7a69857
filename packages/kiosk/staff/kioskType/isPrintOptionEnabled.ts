import type { AssignedKiosk } from '../../device/kioskSettings';

/** Whether the church has turned on the labels for this kiosk. */
export const isPrintOptionEnabled = (kiosk?: AssignedKiosk | null) =>
  Boolean(kiosk?.kiosk_config?.print_labels ?? kiosk?.checkin_station?.print_enabled);
