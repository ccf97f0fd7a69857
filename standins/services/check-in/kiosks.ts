/*
 * Sets up kiosks and tells them about themselves. A set-up code creates a record in
 * `kiosk-devices` and yields the first pair of tokens; after that, each refresh token buys the
 * next pair. The access token names the device, its app and its church, and the second service
 * relies on these claims to find the right records. Both services share the device list, so a
 * kiosk whose record is gone can neither renew its tokens nor read its settings.
 */
import { randomUUID } from 'node:crypto';

import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { type Claims, makeToken } from '../token.ts';
import { findKioskApp } from './church.ts';

/** A church's settings for its kiosks: a record in `fixtures/kiosk-codes.json`, by app key. */
interface Codes {
  /**
   * The app key of the church; a new device takes it over as its `app_key`.
   */
  id: string;
  /** For people who type it. */
  short_code: string;
  /** For QR codes. */
  long_code: string;
  /** The passcode of the pages for staff. A church may have none. */
  unlock_code?: string;
}

/** A record in `fixtures/kiosk-configs.json`. */
interface Config {
  id: string;
  app_key: string;
  title: string;
  created_at: string;
  print_labels: boolean;
  print_label_code: boolean;
  /** Default: all calendars. */
  calendars?: string[];
  image?: string;
}

/** A tablet that is set up: a record in `fixtures/kiosk-devices.json`. Remove it to delete a kiosk. */
interface Device {
  id: string;
  app_key: string;
  name: string;
  /**
   * The id of a `Config`. It is absent until the kiosk chooses one with a PATCH.
   */
  config?: string;
  /** Valid once: each renewal replaces it. */
  refresh_token: string;
}

/** Gives tokens to kiosks, in exchange for a set-up code or a refresh token. */
export const kioskTokens: Service = {
  routes: {
    'POST /check-in/v1/setup-codes/verify': ({ body, data }) => {
      // One matching code is enough, the short or the long one. The two keys are optional and only
      // narrow the search: with an `app_key`, the code of another app isn't found.
      const { app_key, org_key, short_code, long_code } = readRecord(body);
      const codes = data
        .list<Codes>('kiosk-codes')
        .filter(({ id }) => !app_key || id === app_key)
        .filter(({ id }) => !org_key || data.find<App>('apps', id).org_key === org_key)
        .find(codes => codes.short_code === short_code || codes.long_code === long_code);
      if (!codes) throw new HttpError(404, 'No church has this set-up code.');
      // Each verification makes a new device, so one code can set up many tablets. The object has
      // to be in the list itself, because `renewTokens` writes the refresh token into it.
      const device = { id: randomUUID(), app_key: codes.id, name: '', refresh_token: '' };
      data.list<Device>('kiosk-devices').push(device);
      return { body: { device_id: device.id, ...renewTokens(data, device) } };
    },

    'POST /check-in/v1/token': ({ body, data }) => {
      const { device_id, refresh_token } = readRecord(body);
      const device = data.list<Device>('kiosk-devices').find(({ id }) => id === device_id);
      if (!device) throw new HttpError(404, 'This kiosk was deleted.');
      // The two errors differ on purpose for the kiosk: 404 means that its record is gone, 401
      // that the record exists but holds a newer token. If set-up gave A and a renewal gave B,
      // then A now gets 401 and B still works once.
      if (device.refresh_token !== refresh_token)
        throw new HttpError(401, 'This refresh token was used before.');
      return { body: renewTokens(data, device) };
    },
  },
};

/**
 * Changes the device as well as returning tokens: the former refresh token stops working as soon
 * as this has run.
 */
function renewTokens(data: Fixtures, device: Device) {
  const { access_life_seconds } = data.one<{ access_life_seconds: number }>('check-in-settings');
  const app = data.find<App>('apps', device.app_key);
  // The roles are empty because the presence of the key is what counts, as where households are
  // filtered by `caller.orgs`.
  const claims: Claims = {
    device: device.id,
    apps: { [app.id]: { roles: [] } },
    orgs: { [app.org_key]: { roles: [] } },
  };
  device.refresh_token = randomUUID();
  // The life is in seconds but `Date.now()` in milliseconds. A life of 600 gives an expiry 600,000
  // ms from now.
  return {
    access_token: makeToken(claims, access_life_seconds),
    access_token_expires_at: new Date(Date.now() + access_life_seconds * 1000).toISOString(),
    refresh_token: device.refresh_token,
  };
}

/** What a kiosk reads about itself and its church. */
export const kiosks: Service = {
  token: 'required',
  routes: {
    'GET /check-in/v1/kiosk-configs': request =>
      listResponse('kiosk-configs', configsOf(request), request.query, always),

    'GET /check-in/v1/kiosk-configs/:id': request => {
      const config = configsOf(request).find(({ id }) => id === request.params.id);
      if (!config) throw new HttpError(404, 'There is no such configuration.');
      return { body: config };
    },

    'GET /check-in/v1/unlock-codes': request => {
      const { id } = findKioskApp(request);
      // A church without a passcode gets an empty list, not an error.
      const codes = request.data
        .list<Codes>('kiosk-codes')
        .filter(codes => codes.id === id && codes.unlock_code)
        .map(({ unlock_code }) => ({ unlock_code }));
      return { body: { _embedded: { 'unlock-codes': codes } } };
    },

    'GET /check-in/v1/devices/:id': request => ({ body: deviceResource(findDevice(request)) }),

    'PATCH /check-in/v1/devices/:id': request => {
      const device = findDevice(request);
      const { name, _embedded } = readRecord(request.body) as {
        name?: string;
        _embedded?: { 'kiosk-config'?: { id: string } };
      };
      // Only what the request contains is changed. An empty name counts as absent, so a name can
      // be replaced but not cleared.
      if (name) device.name = name;
      const config = _embedded?.['kiosk-config'];
      if (config) device.config = config.id;
      return { body: deviceResource(device) };
    },
  },
};

/**
 * Given to `listResponse` as the include, whatever the query asks for.
 */
const always = 'calendars,background-image,new-people-form';

/**
 * Turns the ids in a record into embedded references. Without `calendars` the key is left out,
 * which stands for all calendars; an empty list is kept and embedded as an empty list.
 */
const configsOf = (request: ServiceRequest) => {
  const app = findKioskApp(request);
  return request.data
    .list<Config>('kiosk-configs')
    .filter(({ app_key }) => app_key === app.id)
    .map(({ calendars, image, ...config }) => ({
      ...config,
      _embedded: {
        ...(calendars && { calendars: calendars.map(id => ({ id })) }),
        ...(image && { 'background-image': { id: image } }),
      },
    }));
};

/** A kiosk sees only itself. */
function findDevice({ data, caller, params }: ServiceRequest) {
  // Both comparisons are needed: the first honours the URL, the second limits the kiosk to its own
  // record. A caller without a device matches nothing and gets the 404 too.
  const device = data
    .list<Device>('kiosk-devices')
    .find(({ id }) => id === params.id && id === caller?.device);
  if (!device) throw new HttpError(404, 'This kiosk was deleted.');
  return device;
}

/**
 * Picks its fields one by one, so that the refresh token stays out of the response.
 */
const deviceResource = ({ id, name, config }: Device) => ({
  id,
  name,
  _embedded: config ? { 'kiosk-config': { id: config } } : {},
});
