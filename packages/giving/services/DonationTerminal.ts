/** Percentage and flat fee of the payment processor. */
export interface FeeRate {
  /** 2.9 means 2.9 %. */
  percent_fee: number;
  /** In cents. */
  flat_fee: number;
}

interface TerminalFund {
  id: string;
  name: string;
  _embedded?: {
    'sub-funds'?: {
      id: string;
      name: string;
      _embedded?: { 'parent-fund'?: { id: string; name: string } };
    }[];
  };
}

interface TerminalCampus {
  id: string;
  name: string;
  _embedded?: { funds?: { id: string }[] };
}

/** How a church takes gifts through its app: its funds and campuses, and what donors may choose. */
export interface DonationTerminal {
  /** The `terminal_id` of a gift. */
  id: string;
  /** Gifts without an account are possible. */
  guest_giving_enabled?: boolean;
  /** Newer apps complete a gift in the app instead of the device's browser. */
  in_app_giving_enabled?: boolean;
  /** If false, a fund is preselected. */
  donor_choose_fund_enabled?: boolean;
  donor_address_required?: boolean;
  /** Donors may pay the fee of the payment processor. */
  donor_covered_fees_enabled?: boolean;
  donor_covered_fees_default_enabled?: boolean;
  donor_memo_enabled?: boolean;
  /** An outside service takes gifts of stock and cryptocurrency. */
  engiven_stock_enabled?: boolean;
  engiven_stock_url?: string;
  engiven_crypto_enabled?: boolean;
  engiven_crypto_url?: string;
  _embedded?: {
    funds?: TerminalFund[];
    campuses?: TerminalCampus[];
    payment_account?: {
      /** An ISO 4217 code, such as "USD". */
      currency?: string;
      rates?: { base?: { card?: FeeRate; ach?: FeeRate } };
    };
    /** Its id is the `terminal_id` of `GetDonationBranding`. */
    terminal?: { id: string };
  };
}

export const currencyOf = ({ _embedded }: DonationTerminal) =>
  _embedded?.payment_account?.currency || 'USD';
