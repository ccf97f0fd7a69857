/** Formats a North American number as "(206) 555-0100". Of other numbers only the digits stay. */
export const formatPhoneNumber = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^(\d{3})(\d{3})(\d{4})$/, '($1) $2-$3')
    .replace(/^(\d)(\d{3})(\d{3})(\d{4})$/, '+$1 ($2) $3-$4');
