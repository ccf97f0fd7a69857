/** Tells the workbench around the phone that its log, its orientation or the car has changed. */
export const notifyWorkbench = () => window.dispatchEvent(new Event('shellchange'));
