import { getEnvironment } from '~/kit/environment';
import { removeStoredItem } from '~/kit/storage';

import { validateResponse } from './attemptRequest';
import BaseService from './BaseService';
import { buildUrl } from './buildUrl';
import type { CheckInEvent, EventSession } from './EventsService';
import {
  clearTokenData,
  GetToken,
  getTokenStatus,
  ITokenStatus,
  type KioskTokenData,
} from './kioskToken';
import type { PeopleProfile } from './PeopleService';
import { type ListBody, type ReadOptions, readResource } from './readResource';

/** One person's check-in to a session, or the check-out that ends it. */
export interface CheckIn {
  id: string;
  app_key?: string;
  org_key?: string;
  action_type: 'check-in' | 'check-out';
  /** The security code. A check-out has the code of the check-in that it ends. */
  label_code?: string;
  /** The session was full, and staff have allowed it. */
  override?: boolean;
  source?: 'pre_check' | 'parent';
  /** An ISO timestamp. */
  created_at?: string;
  _embedded?: {
    'end-user'?: { id: string };
    /** Only its id without the include "session". */
    session?: Pick<EventSession, 'id'> & Partial<EventSession>;
    event?: Pick<CheckInEvent, 'id'> & { _embedded?: { 'repeating-event'?: { id: string } } };
    /** The adult who has checked this person in. */
    'by-end-user'?: { id: string };
    device?: { id: string };
    /** The people and the session as they were at the time of the check-in. */
    'profile-snapshot'?: PeopleProfile;
    'by-profile-snapshot'?: PeopleProfile;
    'session-snapshot'?: { title: string };
  };
}

/** A church's settings for a kind of kiosk. */
export interface KioskConfig {
  id: string;
  title: string;
  created_at?: string;
  print_labels?: boolean;
  /** Labels have security codes, and parents get a label of their own. */
  print_label_code?: boolean;
  _embedded?: {
    /** The kiosk offers only the events of these calendars. Without calendars it offers all. */
    calendars?: { id: string }[];
    'background-image'?: { id: string };
    'new-people-form'?: unknown;
  };
}

/** A device that is set up as a kiosk. */
export interface KioskDevice {
  id: string;
  name: string;
  _embedded?: { 'kiosk-config'?: { id: string } };
}

export interface KioskUnlockCode {
  /** Four digits that open the pages of the staff. */
  unlock_code?: string;
}

/** Needs a key and a code. People type short codes, QR codes contain long ones. */
export interface KioskSetupCode {
  app_key?: string;
  org_key?: string;
  short_code?: string;
  long_code?: string;
}

type Token = Pick<ReadOptions, 'token'>;
type NewCheckIn = Omit<CheckIn, 'id'>;

const host = () => getEnvironment().checkInService;

const read = <Body>(resource: string, { id, ...options }: ReadOptions & { id?: string }) =>
  readResource<Body>({ host: host(), resource, id, skipTimestamp: true }, options);

const create = ({ token, data }: Token & { data: NewCheckIn[] }) =>
  BaseService.Post<CheckIn[]>({ url: `${host()}/check-ins-multiple`, token, data });

/** Check-ins and kiosks. The token is that of the kiosk, or of a signed-in member. */
export const CheckInService = {
  CreateCheckIns: create,
  CreateCheckOuts: create,

  GetCheckIns: (options: ReadOptions) => read<ListBody<'check-ins', CheckIn>>('check-ins', options),

  GetKiosks: (options: ReadOptions) =>
    read<ListBody<'kiosk-configs', KioskConfig>>('kiosk-configs', options),

  GetKiosk: (options: ReadOptions & { id: string }) => read<KioskConfig>('kiosk-configs', options),

  GetUnlockCodes: (options: ReadOptions) =>
    read<ListBody<'unlock-codes', KioskUnlockCode>>('unlock-codes', options),

  /** The first session is the one that suits the person. */
  GetSuggestedSessions: (options: ReadOptions) =>
    read<ListBody<'sessions', EventSession>>('suggested-sessions', options),

  /** Status 404 means that the church has deleted the device. */
  GetKioskDevice: (options: ReadOptions & { id: string }) => read<KioskDevice>('devices', options),

  GetTokenData: GetToken,

  /**
   * Resolves with nothing if the service gives no valid token. Throws if it refuses the code. An
   * answer of the network says nothing about the code.
   */
  async VerifySetupCode({
    app_key,
    org_key,
    short_code,
    long_code,
  }: KioskSetupCode): Promise<KioskTokenData | undefined> {
    if (!app_key && !org_key) throw new Error('Missing app_key or org_key.');
    if (!short_code && !long_code) throw new Error('Missing short_code or long_code.');
    const { status, headers, body, isFromNetwork } = await BaseService.Post<KioskTokenData>({
      url: `${host()}/setup-codes/verify`,
      data: { app_key, org_key, short_code, long_code },
    });
    validateResponse(isFromNetwork ? 0 : status, headers);
    const tokenStatus = getTokenStatus(body?.access_token, body?.access_token_expires_at);
    return tokenStatus === ITokenStatus.Valid ? body : undefined;
  },

  /** Removes what makes this device a kiosk. Its printer and its name stay. */
  async ClearCache() {
    await removeStoredItem('assigned-kiosk');
    await clearTokenData();
    await removeStoredItem('direct-print-station-id');
    await removeStoredItem('zedoz-print-station-id');
  },
};

type DeviceChange = { name?: string; _embedded?: KioskDevice['_embedded'] };

/** Tells the service the name of a kiosk, and which configuration it uses. */
export const UpdateKioskDevice = ({
  token,
  id,
  data,
}: Token & { id: string; data: DeviceChange }) =>
  BaseService.Patch<KioskDevice>({
    url: buildUrl({ host: host(), resource: 'devices', id }),
    token,
    data,
  });
