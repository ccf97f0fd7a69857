import type { ComponentType } from 'react';

import type { CheckInContextValue } from '../CheckInContext';
import type { HeaderButtons } from '../header/CheckInNav';
import { HouseholdCheckIn } from '../household/HouseholdCheckIn';
import type { KioskContextValue } from '../KioskContext';
import { PrecheckQrScanner } from '../pass/PrecheckQrScanner';
import { PrecheckQrScannerError } from '../pass/PrecheckQrScannerError';
import { PinScreen } from '../pin/PinScreen';
import { ChooseADuplicateAdult } from '../profiles/ChooseADuplicateAdult';
import { ChooseAProfile } from '../profiles/ChooseAProfile';
import { RecentEvent } from '../roll/RecentEvent';
import { RollCallSearch } from '../roll/RollCallSearch';
import { SessionRoll } from '../roll/SessionRoll';
import { SearchProfile } from '../search/SearchProfile';
import { isLockedForVisitors, isPasscodeUnknown } from '../settings';
import { AddProfile } from '../signUp/AddProfile';
import { KioskManager } from '../staff/hub/KioskManager';
import { AssignKiosk } from '../staff/kioskType/AssignKiosk';
import { AssignPrintingOption } from '../staff/printer/AssignPrintingOption';
import { AssignPrintStation } from '../staff/printer/AssignPrintStation';
import { ConnectAPrinter } from '../staff/printer/ConnectAPrinter';
import { FindAndScan } from '../staff/setUp/FindAndScan';
import { GetStarted } from '../staff/setUp/GetStarted';
import { QrScanner } from '../staff/setUp/QrScanner';
import { CheckInStart } from '../start/CheckInStart';
import { CheckInUnavailable } from '../start/CheckInUnavailable';
import { ChooseEvent } from '../start/ChooseEvent';
import { ZedozCheckInWebview } from '../station/ZedozCheckInWebview';
import { Routes } from './Routes';

export interface PageRow {
  /** Without a path, only its name opens the page. */
  path?: string;
  /** The parameters that the address keeps. */
  query?: string[];
  Screen: ComponentType;
  /** The buttons of the kiosk's header. Absent for a page without the header. */
  header?: HeaderButtons;
  /** While visitors use the kiosk, such a page asks for the passcode. */
  isForStaff?: boolean;
  /** The page on which a kiosk waits for visitors. It can't be left without its own buttons. */
  isStart?: boolean;
  /** What a check-in must have found out before. Without it, the page gives way to the start. */
  needs?: keyof CheckInContextValue;
  /** Asks "Still there?" when nobody touches the page, then returns to the start. */
  resetsWhenIdle?: boolean;
}

const staff = { isForStaff: true };
const staffDetails = { isForStaff: true, header: { back: true } };
/** A page in the middle of a check-in. */
const visit: Omit<PageRow, 'Screen'> = {
  needs: 'event',
  resetsWhenIdle: true,
  header: { back: true, restart: true, settings: true },
};

const rows = {
  GetStarted: { path: Routes.getStarted, Screen: GetStarted, ...staff },
  FindAndScan: { path: Routes.findAndScan, query: ['error'], Screen: FindAndScan, ...staff },
  QrScanner: { path: Routes.qrScanner, Screen: QrScanner, ...staff },

  AssignKiosk: { path: Routes.assignKiosk, Screen: AssignKiosk, ...staff },
  KioskManager: { path: Routes.kioskManager, Screen: KioskManager, ...staff },
  AssignPrintStation: { path: Routes.assignPrintStation, Screen: AssignPrintStation, ...staff },
  AssignPrintingOption: {
    path: Routes.assignPrintingOption,
    Screen: AssignPrintingOption,
    ...staff,
  },
  ConnectAPrinter: { path: Routes.connectPrinter, Screen: ConnectAPrinter, ...staff },

  ZedozCheckInWebview: {
    path: Routes.zedozCheckInWebview,
    Screen: ZedozCheckInWebview,
    isStart: true,
    header: { settings: true },
  },
  CheckInStart: { path: Routes.checkInStart, Screen: CheckInStart, isStart: true },
  ChooseEvent: {
    path: Routes.chooseEvent,
    Screen: ChooseEvent,
    resetsWhenIdle: true,
    header: { restart: true, settings: true },
  },
  SearchProfile: {
    path: Routes.searchProfile,
    Screen: SearchProfile,
    ...visit,
    header: { back: 'if-several-events', restart: true, settings: true },
  },
  AddProfile: { path: Routes.addProfile, Screen: AddProfile, ...visit },
  HouseholdCheckIn: {
    path: Routes.householdCheckIn,
    Screen: HouseholdCheckIn,
    ...visit,
    needs: 'selectedHousehold',
  },
  ChooseAProfile: {
    path: Routes.chooseAProfile,
    Screen: ChooseAProfile,
    ...visit,
    needs: 'matchedAdultProfileIds',
  },
  ChooseADuplicateAdult: {
    path: Routes.chooseADuplicateAdult,
    Screen: ChooseADuplicateAdult,
    ...visit,
    needs: 'selectedHousehold',
  },
  CheckInUnavailable: {
    path: Routes.checkInUnavailable,
    Screen: CheckInUnavailable,
    resetsWhenIdle: true,
    header: { settings: true },
  },
  PrecheckQrScanner: { path: Routes.precheckQrScanner, Screen: PrecheckQrScanner },
  PrecheckQrScannerError: {
    path: Routes.precheckQrScannerError,
    Screen: PrecheckQrScannerError,
    query: ['eventTitle'],
    header: { restart: true, settings: true },
  },

  PinScreen: {
    path: Routes.pinScreen,
    Screen: PinScreen,
    resetsWhenIdle: true,
    header: { close: true },
  },
  PinScreenWithoutHeader: { Screen: PinScreen },

  Session: {
    path: Routes.session,
    query: ['sessionId'],
    Screen: SessionRoll,
    ...staffDetails,
  },
  RecentEvent: {
    path: Routes.recentEvent,
    query: ['eventId'],
    Screen: RecentEvent,
    ...staffDetails,
  },
  RollCallSearch: { path: Routes.search, query: ['eventId'], Screen: RollCallSearch, ...staff },
} satisfies Record<string, PageRow>;

export type PageName = keyof typeof rows;

/** All pages of the kiosk. */
export const pages: Record<PageName, PageRow> = rows;

export const getPage = (name: string) => pages[name as PageName];

/** The pages of a kiosk that isn't set up, or whose set-up has ended. */
export const setUpPages: PageName[] = ['GetStarted', 'FindAndScan', 'QrScanner'];

/** Whether staff use a page. In a roll call, they check families in on the pages for visitors. */
export const isUsedByStaff = (name: string, { isRollCall }: CheckInContextValue) =>
  Boolean(getPage(name).isForStaff || (isRollCall && getPage(name).needs));

/**
 * Whether a page asks for the passcode, because visitors use the kiosk. While the passcode is unknown,
 * the kiosk can still be set up: perhaps the service refuses its token.
 */
export const isPageLocked = (
  name: string,
  kiosk: KioskContextValue,
  checkIn: CheckInContextValue,
) =>
  isUsedByStaff(name, checkIn) &&
  isLockedForVisitors(kiosk) &&
  !(isPasscodeUnknown(kiosk) && setUpPages.includes(name as PageName));
