import { formatPhoneNumber } from '~/kit/utilities/formatPhoneNumber';

/** A phone number as people read it. Of an unusual one, only the first ten digits are formatted. */
export function formatCheckInPhoneNumber(phone?: string | null) {
  if (!phone) return '';
  const { length } = phone.replace(/\D/g, '');
  const isUsual = length === 10 || length === 11;
  return isUsual ? formatPhoneNumber(phone) : phone.replace(/\d{10}/, formatPhoneNumber);
}

/** Adds the country code to a number of ten digits. */
export const withCountryCode = (phone?: string) => (phone?.length === 10 ? `1${phone}` : phone);
