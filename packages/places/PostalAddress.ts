export interface PostalAddress {
  street: string;
  street2: string;
  city: string;
  /** The code of a state or province. */
  state: string;
  postal_code: string;
  /** A country code, such as "US". */
  country: string;
}
