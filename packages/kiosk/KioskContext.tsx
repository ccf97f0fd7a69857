import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import { useTranslation } from 'react-i18next';

import { logError, setTag } from '~/kit/crashReporter';
import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { isLostConnection } from '~/service/attemptRequest';
import { CheckInService, type KioskSetupCode } from '~/service/CheckInService';
import type { LabelTemplate } from '~/service/DocumentsService';
import { ITokenStatus } from '~/service/kioskToken';

import {
  type AssignedKiosk,
  DEFAULT_APP_KEY,
  type KioskPrinter,
  type LabelSizeId,
  useKioskSettings,
} from './device/kioskSettings';
import { useDeviceName } from './device/useDeviceName';
import { useKioskToken } from './device/useKioskToken';
import { useSetupCode } from './device/useSetupCode';
import { useUnlockCode } from './device/useUnlockCode';
import { useLabelFonts } from './labels/labelFonts';
import { useLabelTemplates } from './labels/useLabelTemplates';
import { usePrinterStatus } from './printing/usePrinterStatus';

/** What all screens of a kiosk share. The setters resolve when the device has stored the value. */
export interface KioskContextValue {
  /** True until the settings are read, and the token has been checked for the first time. */
  loading: boolean;

  /** `DEFAULT_APP_KEY` while the kiosk isn't set up. Absent until it is read. */
  appKey?: string;
  setAppKey(appKey: string): Promise<void>;
  /** Sets the kiosk up. Resolves with its token, or with nothing if the code isn't accepted. */
  handleSetupCode(code: KioskSetupCode): Promise<string | undefined>;
  /** Makes the kiosk one that isn't set up. */
  resetKioskState(): Promise<void>;

  /** The token of the kiosk's requests. Most screens use `useKioskLoad`, which adds it. */
  token: string;
  tokenStatus: ITokenStatus;
  /**
   * Renews the token if it ends soon, and resolves with the current one. This also happens every
   * minute by itself.
   */
  checkRefreshToken(): Promise<string>;
  invalidateToken(): Promise<void>;
  resetToken(): Promise<void>;

  /** Null while the kiosk has nothing to show. */
  selectedKiosk?: AssignedKiosk | null;
  setSelectedKiosk(kiosk?: AssignedKiosk | null): Promise<void>;
  /** Stores a newer version of the same kiosk. Does nothing if another one is assigned by now. */
  updateSelectedKiosk(kiosk: AssignedKiosk): Promise<void>;
  kioskDeviceId?: string;
  setKioskDeviceId(id?: string): Promise<void>;
  deviceName?: string;
  setDeviceName(name: string): Promise<void>;
  resetDeviceName(): Promise<void>;

  /** The passcode of the staff pages, if the kiosk has one. It is read anew every minute. */
  unlockCode?: string;
  /**
   * The status of the response with the passcode: 200 if it is known whether there is one. Absent
   * until the first response, and for a kiosk that has no passcodes.
   */
  unlockCodeStatus?: number;
  /**
   * Loads the passcode at once, for staff who wait for it. It is empty if there is none. Rejects if it
   * can't be loaded.
   */
  loadUnlockCode(): Promise<string>;
  /** True while visitors use the kiosk: staff pages then ask for the passcode. Survives a restart. */
  isLocked: boolean;
  setIsLocked(isLocked: boolean): Promise<void>;

  printer?: KioskPrinter;
  setPrinter(printer?: KioskPrinter): Promise<void>;
  /** "connected", "offline", or what else the printer says. Absent until the first check. */
  printerStatus?: string;
  labelSizeId?: LabelSizeId;
  setLabelSizeId(id?: LabelSizeId): Promise<void>;
  /** The layouts of the labels, by the ids of `LabelTemplateID`. */
  labelTemplates?: Partial<Record<string, LabelTemplate>>;
  /** The kiosk's own print station. */
  directPrintStationId?: string;
  setDirectPrintStationId(id?: string): Promise<void>;
  /** The print station that gets the labels: the kiosk's own, or another one. */
  selectedPrintStationId?: string;
  setSelectedPrintStationId(id?: string): Promise<void>;

  /** True while somebody types, which counts as a touch for the idle reset. */
  isTyping: boolean;
  setIsTyping(isTyping: boolean): void;
  /** True while a dialog is open. */
  modalInteraction: boolean;
  setModalInteraction(isOpen: boolean): void;
}

const doNothing = async () => {};

/** These values apply outside a `KioskContextProvider`. */
const KioskContext = createContext<KioskContextValue>({
  loading: true,
  setAppKey: doNothing,
  handleSetupCode: async () => undefined,
  resetKioskState: doNothing,
  token: '',
  tokenStatus: ITokenStatus.Missing,
  checkRefreshToken: async () => '',
  invalidateToken: doNothing,
  resetToken: doNothing,
  setSelectedKiosk: doNothing,
  updateSelectedKiosk: doNothing,
  setKioskDeviceId: doNothing,
  setDeviceName: doNothing,
  resetDeviceName: doNothing,
  loadUnlockCode: async () => '',
  isLocked: false,
  setIsLocked: doNothing,
  setPrinter: doNothing,
  setLabelSizeId: doNothing,
  setDirectPrintStationId: doNothing,
  setSelectedPrintStationId: doNothing,
  isTyping: false,
  setIsTyping() {},
  modalInteraction: false,
  setModalInteraction() {},
});

export const useKioskContext = () => useContext(KioskContext);

export function KioskContextProvider({ children }: { children?: ReactNode }) {
  const { t } = useTranslation('check-in');
  const { showSnackbar } = useSnackbarContext();
  const { settings, save, updateSelectedKiosk, clear } = useKioskSettings();
  const { tokenLoading, setToken, ...tokens } = useKioskToken(error => {
    // visitors can't do anything about it
    if (!settings?.isLocked) showSnackbar(t('textErrorVerifySetup'));
    if (error && !isLostConnection(error)) logError(error);
  });
  const deviceName = useDeviceName(settings);
  const handleSetupCode = useSetupCode({ settings, save, setToken });
  const unlockCodes = useUnlockCode(tokens, settings);
  const labelTemplates = useLabelTemplates(tokens);
  useLabelFonts();
  const printerStatus = usePrinterStatus(settings?.printer);
  const [isTyping, setIsTyping] = useState(false);
  const [modalInteraction, setModalInteraction] = useState(false);

  async function resetKioskState() {
    await CheckInService.ClearCache();
    await clear();
    setToken('', ITokenStatus.Missing);
    setTag('tov-active-appkey', DEFAULT_APP_KEY);
  }

  const reset = useEffectEvent(() => void resetKioskState());
  useEffect(
    () =>
      EventService.addListener(EVENT_SERVICE_EVENTS.CHECK_IN_DEVICE_DELETED, reset, 'KioskContext'),
    [],
  );

  const value: KioskContextValue = {
    ...settings,
    ...tokens,
    ...unlockCodes,
    loading: !settings || tokenLoading || deviceName === undefined,
    deviceName,
    handleSetupCode,
    resetKioskState,
    labelTemplates,
    printerStatus,
    isLocked: settings?.isLocked ?? false,
    isTyping,
    setIsTyping,
    modalInteraction,
    setModalInteraction,
    async setAppKey(appKey) {
      setTag('tov-active-appkey', appKey);
      await save('appKey', appKey);
    },
    setSelectedKiosk: kiosk => save('selectedKiosk', kiosk),
    updateSelectedKiosk,
    setKioskDeviceId: id => save('kioskDeviceId', id),
    setDeviceName: name => save('deviceName', name),
    resetDeviceName: () => save('deviceName'),
    setIsLocked: isLocked => save('isLocked', isLocked),
    setPrinter: printer => save('printer', printer),
    setLabelSizeId: id => save('labelSizeId', id),
    setDirectPrintStationId: id => save('directPrintStationId', id),
    setSelectedPrintStationId: id => save('selectedPrintStationId', id),
  };
  return <KioskContext value={value}>{children}</KioskContext>;
}
