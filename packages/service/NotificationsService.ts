import { getEnvironment } from '~/kit/environment';

import BaseService from './BaseService';
import { type ListBody, type ReadOptions, readResource } from './readResource';

/** A phone number whose owner doesn't want text messages, with its country code. */
interface BlockedRecipient {
  phone: string;
}

const host = () => getEnvironment().notificationsService;

/** The template for the texts that volunteers write themselves. */
const freeTextTemplate = 'e6f602f2-40da-4604-98bb-15ac87ac63dc';

/** Text messages to people. */
export const NotificationsService = {
  GetBlockedRecipients: (options: ReadOptions) =>
    readResource<ListBody<'blocked-recipients', BlockedRecipient>>(
      { host: host(), resource: 'blocked-recipients' },
      options,
    ),

  CreateSmsMessage: ({ token, phone, text }: { token: string; phone: string; text: string }) =>
    BaseService.Post({
      url: `${host()}/sms-messages`,
      token,
      data: {
        data: { body: text },
        phone,
        sent: true,
        _embedded: { template: { id: freeTextTemplate } },
      },
    }),
};
