/*
 * Lists the phone numbers that refuse text messages, and accepts a message for a single number.
 * Both routes call `findKioskApp` first and ignore its result, so it serves purely as a check of
 * the request.
 */
import { findKioskApp } from './check-in/church.ts';
import { listResponse } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service } from './http/service.ts';

/** Text messages from volunteers to parents. The stand-in phone shows them. */
export const notifications: Service = {
  token: 'required',
  routes: {
    'GET /notifications/v1/blocked-recipients': request => {
      findKioskApp(request);
      const blocked = request.data.list<{ phone: string }>('blocked-recipients');
      return listResponse('blocked-recipients', blocked as object[], request.query);
    },

    'POST /notifications/v1/sms-messages': request => {
      findKioskApp(request);
      const { phone, data } = readRecord(request.body);
      const { body: text } = readRecord(data);
      // Digits only, without a plus: "13035550142" passes, while "+13035550142" and the ten digits
      // "3035550142" get a 422. The plus is added when the message is sent.
      if (!/^\d{11,}$/.test(String(phone)) || !text)
        throw new HttpError(422, 'A message needs a number with its country code, and a text.');
      const isBlocked = request.data
        .list<{ phone: string }>('blocked-recipients')
        .some(blocked => blocked.phone === phone);
      if (isBlocked) throw new HttpError(403, 'This person wants no text messages.');
      request.sendMessage({ kind: 'phone', to: `+${phone}`, text: String(text) });
      return { status: 201, body: { phone, data } };
    },
  },
};
