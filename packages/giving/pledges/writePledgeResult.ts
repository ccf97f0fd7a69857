/** The parameters of the page that thanks for a pledge. */
export interface PledgeResult {
  fund_id: string;
  currency: string;
  pledged_amount: string;
  campaign_name: string;
  /** Only with a recurring gift, as are the ones below. */
  gift_amount?: string;
  frequency?: string;
  /** As in "01/31/2027". */
  next_process_date?: string;
  fund_name?: string;
}

export const writePledgeResult = (result: PledgeResult) =>
  Object.entries(result)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
