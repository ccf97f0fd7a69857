import { getEnvironment } from '~/kit/environment';

import BaseService from './BaseService';
import { buildUrl } from './buildUrl';
import { type ListBody, type ReadOptions, readResource } from './readResource';

/** A check-in station of the church-management system. Kiosks show its own web page. */
export interface CheckInStation {
  id: string;
  title: string;
  /** The host of the station's web page, without a scheme. */
  domain?: string;
  require_pin?: boolean;
  print_enabled?: boolean;
  created_at: string;
}

/** A device of the church-management system that prints labels. */
export interface PrintStation {
  id: string;
  title: string;
  /** The install id of the device that has registered it. */
  device_id?: string;
  platform?: string;
  created_at?: string;
  data?: PrintStationTemplates;
}

interface PrintStationTemplates {
  template_child?: string;
  template_parent?: string;
}

/** The system's templates for a child's label, by label size. */
const ZedozChildTemplateId: Partial<Record<string, string>> = {
  'DK-1201': '5ba9952b8da1951d5d52ae86',
  'DK-1202': '5bacf6f91e6d5923bd767032',
  'DK-2205': '5bacf6f91e6d5923bd767032',
};

const ZedozParentTemplateId: Partial<Record<string, string>> = {
  'DK-1201': '5bac23765c90f07d436498ff',
  'DK-1202': '5bacf70b1e6d5923bd76703b',
  'DK-2205': '5bacf70b1e6d5923bd76703b',
};

/** What a print station needs to know about its paper. */
export const getPrintStationTemplates = (labelSizeId: string): PrintStationTemplates => ({
  template_child: ZedozChildTemplateId[labelSizeId],
  template_parent: ZedozParentTemplateId[labelSizeId],
});

type Token = Pick<ReadOptions, 'token'>;
type PrintStationFields = Partial<Omit<PrintStation, 'id' | 'created_at'>>;

const host = () => getEnvironment().zedozProxyService;

const read = <Body>(resource: string, { id, ...options }: ReadOptions & { id?: string }) =>
  readResource<Body>({ host: host(), resource, id, skipTimestamp: true }, options);

const printersUrl = (id?: string) => buildUrl({ host: host(), resource: 'printers', id });

/** The check-in of the church-management system, through the platform's proxy. */
export const ZedozProxyService = {
  /** Without an account the organisation has no stations. */
  getAccounts: ({ orgKey, ...options }: ReadOptions & { orgKey: string }) =>
    read<ListBody<'accounts', { id: string }>>('accounts', {
      ...options,
      filters: [['org_key', orgKey]],
    }),

  getCheckinStations: (options: ReadOptions) =>
    read<ListBody<'checkin_stations', CheckInStation>>('checkin-stations', options),

  getCheckinStation: (options: ReadOptions & { id: string }) =>
    read<CheckInStation>('checkin-stations', options),

  getZedozPrintStations: (options: ReadOptions) =>
    read<ListBody<'printers', PrintStation>>('printers', options),

  createZedozPrintStation: ({ token, data }: Token & { data: PrintStationFields }) =>
    BaseService.Post<PrintStation>({ url: printersUrl(), token, data }),
};

export const updateZedozPrintStation = ({
  token,
  id,
  data,
}: Token & { id: string; data: PrintStationFields }) =>
  BaseService.Patch<PrintStation>({ url: printersUrl(id), token, data });
