/*
 * Plays both sides of a check-in station. `stations` tells a kiosk which stations and printers its
 * church has and renders single labels, while `stationSites` serves the website that a station's
 * `domain` leads to. The two meet in two formats: the station id is the first part of the host
 * name, and a label id is `name~code`. The page posts such label ids to the kiosk around it, and
 * the label route takes them apart again.
 */
import { randomUUID } from 'node:crypto';

import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findKioskApp } from './church.ts';

/** A record in `fixtures/checkin-stations.json`. */
interface Station {
  /**
   * Also the first part of the station's host name, so it can't contain a dot.
   */
  id: string;
  org_key: string;
  title: string;
  created_at: string;
  require_pin: boolean;
  print_enabled: boolean;
  /**
   * Left out of what a kiosk reads; only `/auth/pin` compares it.
   */
  pin?: string;
}

interface PrintStation {
  id: string;
  org_key: string;
  created_at: string;
  /**
   * Other fields are stored and returned just as the client sent them.
   */
  [field: string]: unknown;
}

/** The church-management system, through the platform's proxy. */
export const stations: Service = {
  token: 'required',
  routes: {
    'GET /zedoz-proxy/v1/accounts': request => {
      // The church appears as an account only if it has at least one station. Otherwise the list
      // is empty, with no error.
      const accounts =
        stationsOf(request).length > 0 ? [{ id: findKioskApp(request).org_key }] : [];
      return { body: { _embedded: { accounts } } };
    },

    'GET /zedoz-proxy/v1/checkin-stations': request => ({
      body: { _embedded: { checkin_stations: stationsOf(request) } },
    }),

    'GET /zedoz-proxy/v1/checkin-stations/:id': request => {
      const station = stationsOf(request).find(({ id }) => id === request.params.id);
      if (!station) throw new HttpError(404, 'There is no such station.');
      return { body: station };
    },

    'GET /check-in/v1/label-contents/:id': request => {
      // The result isn't used, since the label depends only on the id in the URL.
      findKioskApp(request);
      // `Nils~4821` gives the name `Nils` and the code `4821`. Without a tilde, or with nothing
      // after it, there is no code and the answer is 404.
      const [name, code] = request.params.id.split('~');
      if (!code) throw new HttpError(404, 'There is no such label.');
      return {
        headers: { 'content-type': 'text/html; charset=utf-8' },
        body: createLabel(name, code),
      };
    },

    'GET /zedoz-proxy/v1/printers': request => {
      const printers = printersOf(request);
      return { body: { _embedded: { printers } } };
    },

    'POST /zedoz-proxy/v1/printers': request => {
      const { org_key } = findKioskApp(request);
      const fields = readRecord(request.body);
      // The fields of the request come first, so that an `id`, `org_key` or `created_at` among
      // them can't replace the values set here.
      const added = { ...fields, id: randomUUID(), org_key, created_at: new Date().toISOString() };
      request.data.list<PrintStation>('print-stations').push(added);
      return { status: 201, body: added };
    },

    'PATCH /zedoz-proxy/v1/printers/:id': request => {
      const printer = printersOf(request).find(({ id }) => id === request.params.id);
      if (!printer) throw new HttpError(404, 'There is no such print station.');
      // Changes the stored record, so later reads show the new values. Fields that the request
      // doesn't mention stay as they are.
      return { body: Object.assign(printer, readRecord(request.body)) };
    },
  },
};

/**
 * Filtering makes a new array but keeps the stored objects in it. The PATCH route depends on this;
 * with copies, its changes would be lost.
 */
const printersOf = (request: ServiceRequest) => {
  const { org_key } = findKioskApp(request);
  return request.data
    .list<PrintStation>('print-stations')
    .filter(printer => printer.org_key === org_key);
};

/** Each station has a website of its own, which is this server under another name. */
const domainOf = (id: string, origin: string) => `${id}.localhost:${new URL(origin).port}`;

function stationsOf(request: ServiceRequest) {
  const { org_key } = findKioskApp(request);
  return request.data
    .list<Station>('checkin-stations')
    .filter(station => station.org_key === org_key)
    .map(({ pin: _pin, ...station }) => ({
      ...station,
      domain: domainOf(station.id, request.origin),
    }));
}

/**
 * The fixed sizes are in millimetres because the label is meant for paper. The code sits in the
 * bottom right corner, apart from the flow of the text.
 */
const createLabel = (name: string, code: string) => `<div class="nametag">
<d style="font-size: 12mm; font-weight: 800">${name}</d>
<d style="font-weight: 800">Harbor Kids</d>
<d style="position: absolute; right: 1mm; bottom: 1mm; padding: 1mm; background: black; color: white; font-size: 6mm; font-weight: 800">${code}</d>
</div>`;

/** In direct mode, the page asks the kiosk around it for the labels. */
const stationPage = (title: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
body { margin: 0; padding: 0 48px; font: 20px/1.5 system-ui, sans-serif; }
button { padding: 16px 32px; border: 0; border-radius: 30px; font: inherit; color: white; background: #143a52; }
</style>
<h1>${title}</h1>
<p>Welcome, Lindqvist family!</p>
<button>Check in Nils</button>
<p role="status"></p>
<script>
document.querySelector('button').onclick = () => {
  const isDirect = new URLSearchParams(location.search).get('print_mode') === 'direct';
  const message = 'labels:' + JSON.stringify({ ids: ['Nils~4821', 'Parents~4821'] });
  if (isDirect && window.ReactNativeWebView) ReactNativeWebView.postMessage(message);
  else if (isDirect) parent.postMessage(message, '*');
  document.querySelector('[role=status]').textContent =
    isDirect ? 'Take your labels.' : 'The labels come out at another printer.';
};
</script>
</html>`;

/** The websites of the stations. */
export const stationSites: Service = {
  routes: {
    'GET /': ({ data, headers }) => {
      // Undoes `domainOf`: the host `lobby.localhost:8080` leads back to the station `lobby`. The
      // two have to change together.
      const { title } = data.find<Station>('checkin-stations', headers.host?.split('.')[0]);
      return {
        headers: { 'content-type': 'text/html; charset=utf-8' },
        body: stationPage(title),
      };
    },

    'POST /auth/pin': ({ data, headers, body }) => {
      const station = data.find<Station>('checkin-stations', headers.host?.split('.')[0]);
      // The comparison is strict, so the PIN has to be sent as text: the number 1234 doesn't match
      // `'1234'`. The status alone tells the page the outcome, as no cookie or token comes with
      // it.
      if (readRecord(body).pin !== station.pin) throw new HttpError(401, 'This is the wrong PIN.');
      return { body: {} };
    },
  },
};
