import type { DonorAddress } from './DonorAddress';

export interface Money {
  /** In cents. */
  value: number;
  /** An ISO 4217 code, such as "USD". */
  currency: string;
}

/** The part of a gift that goes to one fund. */
export interface Designation {
  amount: Money;
  /** An id. */
  campus: string | null;
  /** The id of a fund or sub-fund. */
  fund: string;
}

/** A gift that was given. */
export interface Donation {
  id: string;
  /** The number of the receipt. */
  short_id?: string;
  /** Absent for some gifts in kind. */
  total_amount?: Money;
  created_at: string;
  auth_date: string;
  /** "failed" if the payment was refused later. */
  status?: string;
  designations?: Designation[];
  /** Such as "Check" or "Cash". Cards and bank accounts have other types. */
  instrument_type?: string;
  instrument_description?: string;
  check_number?: string;
  memo?: string;
  _embedded?: {
    funds?: { id: string; name: string }[];
    instrument?: { id: string; type?: string; last_four?: string };
    profile?: { id: string; first_name: string; last_name: string };
  };
}

/** A scheduled gift. */
export interface RecurringDonation {
  id: string;
  /** In cents. */
  amount: number;
  currency: string;
  /** An RRULE with its DTSTART. */
  recurrence_rule: string;
  next_process_at: string;
  last_processed_at?: string | null;
  created_at?: string;
  donor_covered_fee?: boolean;
  donor_memo?: string;
  designations: Designation[];
  _embedded?: {
    fund?: { id: string; name: string };
    'payment-source'?: { id: string };
  };
}

export interface Campaign {
  id: string;
  title: string;
  /** "active" takes pledges, "done" has ended. Any other value means that it is unavailable. */
  state: string;
  start_date: string;
  end_date: string;
  _embedded?: { fund?: { id: string; name: string } };
}

export interface Pledge {
  id: string;
  amount: Money;
  /** What was given so far. Needs the include "given". */
  gross_given?: Money;
  _embedded?: { campaign?: { id: string; title: string; end_date: string } };
}

export interface NewDonation {
  designations: Designation[];
  /** A saved payment method, or the processor's id of a guest's new card. */
  instrument: { id: string } | { external_id: string };
  terminal_id: string;
  donor_covered_fees: boolean;
  memo: string;
  /** Only for a gift without an account. */
  guest_user?: {
    id: string;
    email: string;
    first_name: string;
    last_name: string;
    _embedded: { address: DonorAddress | null };
  };
  /** The reCAPTCHA token of a guest. */
  verification_token?: string;
}

export interface NewRecurringDonation {
  designations: Designation[];
  instrument: { id: string };
  terminal_id: string;
  donor_covered_fee: boolean;
  donor_memo: string;
  org_key: string;
  recurrence_rule: string;
}

export interface RecurringDonationChange {
  app_key: string;
  donor_covered_fee: boolean;
  donor_memo: string;
  /** Without these two the dates stay as they are. */
  next_process_at?: string;
  recurrence_rule?: string;
  designations: Designation[];
  _embedded: { 'payment-source'?: { id: string } };
}

export interface NewPledge {
  amount: Money;
  org_key: string;
  _embedded: { campaign: { id: string }; 'end-user': { id: string } };
}
