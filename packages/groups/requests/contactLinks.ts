/**
 * The address that writes a text message. Numbers without a country code are North American; others
 * stay as they are.
 */
export function getMessageAddress(phone: string) {
  const digits = phone.replace(/\D/g, '');
  if (phone.trim().startsWith('+')) return `sms:+${digits}`;
  if (digits.length === 10) return `sms:+1${digits}`;
  return digits.length === 11 && digits.startsWith('1') ? `sms:+${digits}` : `sms:${digits}`;
}
