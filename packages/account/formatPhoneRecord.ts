import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import { digitsOf } from '~/kit/fields/textChanges';

import type { PhoneRecord } from './AccountBlockProps';

/** The national number as people write it in its country, such as "(206) 555-0100". */
export function formatPhoneRecord({ significant = '', country }: PhoneRecord = {}) {
  const region = countryPhoneFormats.find(({ regionCode }) => regionCode === country?.region_code);
  if (!region) return significant;
  const digits = [...digitsOf(significant)];
  const formatted = region.format.replace(/X/g, () => digits.shift() ?? '');
  return formatted + digits.join(''); // a digit too many stays visible
}

/** The same with the calling code, such as "+1 (206) 555-0100". */
export const formatWithCode = (phone: PhoneRecord) =>
  [phone.country?.calling_code, formatPhoneRecord(phone)].filter(Boolean).join(' ');
