import { base64Decode, base64EncodeURLSafe } from '~/kit/utilities/links';

import { sum, toCents } from './money';

interface Named {
  /** Empty if nothing is selected. */
  id: string;
  name: string;
}

export interface CampusFundSelection {
  campus: Named;
  fund: Named;
}

export const nothing: Named = { id: '', name: '' };

/** The part of a gift that goes to one fund. */
export interface SplitGift {
  /** Unique in its gift. */
  key: number;
  /** As typed, such as "1,250.5". */
  amount: string;
  campusFundSelection: CampusFundSelection;
  /** Always empty. Other pages that read a shared URL expect it. */
  designations?: [];
}

/** Adds a part without an amount to a gift. */
export function addGift(gifts: SplitGift[], campusFundSelection: CampusFundSelection): SplitGift[] {
  const key = Math.max(0, ...gifts.map(gift => gift.key)) + 1;
  return [...gifts, { key, amount: '', campusFundSelection, designations: [] }];
}

/** Returns the gifts with changes to one of them. */
export const changeGift = (gifts: SplitGift[], key: number, changes: Partial<SplitGift>) =>
  gifts.map(gift => (gift.key === key ? { ...gift, ...changes } : gift));

export const isComplete = ({ amount, campusFundSelection }: SplitGift) =>
  toCents(amount) > 0 && campusFundSelection.fund.id !== '';

export const centsOf = (gifts: SplitGift[]) => sum(gifts.map(gift => toCents(gift.amount)));

/** The text for the parameter "split" of a URL. */
export const encodeSplitGifts = (gifts: SplitGift[]) => base64EncodeURLSafe(JSON.stringify(gifts));

export function decodeSplitGifts(text: string): unknown {
  try {
    return JSON.parse(base64Decode(text));
  } catch {
    throw new Error('Failed to decode split gifts');
  }
}
