import { randomUUID } from 'node:crypto';

import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findKioskApp } from './church.ts';

/** A record in `fixtures/checkin-stations.json`. */
interface Station {
  id: string;
  org_key: string;
  title: string;
  created_at: string;
  require_pin: boolean;
  print_enabled: boolean;
  pin?: string;
}

interface PrintStation {
  id: string;
  org_key: string;
  created_at: string;
  [field: string]: unknown;
}

/** The church-management system, through the platform's proxy. */
export const stations: Service = {
  token: 'required',
  routes: {
    'GET /zedoz-proxy/v1/accounts': request => {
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

    'GET /zedoz-proxy/v1/printers': request => {
      const printers = printersOf(request);
      return { body: { _embedded: { printers } } };
    },

    'POST /zedoz-proxy/v1/printers': request => {
      const { org_key } = findKioskApp(request);
      const fields = readRecord(request.body);
      const added = { ...fields, id: randomUUID(), org_key, created_at: new Date().toISOString() };
      request.data.list<PrintStation>('print-stations').push(added);
      return { status: 201, body: added };
    },

    'PATCH /zedoz-proxy/v1/printers/:id': request => {
      const printer = printersOf(request).find(({ id }) => id === request.params.id);
      if (!printer) throw new HttpError(404, 'There is no such print station.');
      return { body: Object.assign(printer, readRecord(request.body)) };
    },
  },
};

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

/** The websites of the stations. */
export const stationSites: Service = {
  routes: {
    'POST /auth/pin': ({ data, headers, body }) => {
      const station = data.find<Station>('checkin-stations', headers.host?.split('.')[0]);
      if (readRecord(body).pin !== station.pin) throw new HttpError(401, 'This is the wrong PIN.');
      return { body: {} };
    },
  },
};
