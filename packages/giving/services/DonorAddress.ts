/** The postal address of a donor. */
export interface DonorAddress {
  street: string;
  street2: string;
  city: string;
  /** The code of a state or province. */
  state: string;
  postal_code: string;
  /** A country code, such as "US". */
  country: string;
  org_key?: string;
}
