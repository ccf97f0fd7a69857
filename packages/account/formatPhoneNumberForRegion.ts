import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import { digitsOf } from '~/kit/fields/textChanges';

import type { PhoneRecord } from './AccountBlockProps';

/** The national number as people write it in its country, such as "(206) 555-0100". */
export function formatPhoneNumberForRegion(number?: string | null, regionCode?: string | null) {
  const region = countryPhoneFormats.find(country => country.regionCode === regionCode);
  if (!number || !region) return number ?? '';
  const digits = [...digitsOf(number)];
  const formatted = region.format.replace(/X/g, () => digits.shift() ?? '');
  return formatted + digits.join(''); // a digit too many stays visible
}

/** The same with the calling code, such as "+1 (206) 555-0100". Empty without a number. */
export function formatWithCode(phone?: PhoneRecord | null) {
  if (!phone?.significant) return '';
  const { significant, country } = phone;
  const national = formatPhoneNumberForRegion(significant, country?.region_code);
  return [country?.calling_code, national].filter(Boolean).join(' ');
}
