import type { PostalAddress } from '~/places/PostalAddress';

export interface DonorAddress extends PostalAddress {
  /** The organisation that may use it. */
  org_key?: string;
}
