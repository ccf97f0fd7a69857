import { plainFormat, readAmount, writeAmount } from '~/kit/fields/amount';

import { type FrequencyName, frequencyNames, notBeforeToday } from './frequencies';
import { type FundLists, startSelection } from './funds';
import { centsPerDollar, formatCurrencyInput, maxAmount, sum, toCents } from './money';
import { decodeSplitGifts, encodeSplitGifts, type SplitGift } from './SplitGift';

/** What a donor gives, when and to which funds. The URL of the page holds it, also after a reload. */
export interface Gift {
  /** Several if the gift is split. */
  gifts: SplitGift[];
  frequency: FrequencyName;
  /** For a repeating gift, as in "01/31/2027". */
  startDate: string;
}

/** The query parameters of the page. A flag is set if it has any value. */
export type GiveParams = Partial<
  Record<
    | 'mode'
    | 'frequency'
    | 'next_process_date'
    | 'split'
    | 'amount'
    | 'campus_id'
    | 'fund_id'
    | 'move_to_confirm'
    | 'move_to_split_gifts'
    | 'embed'
    | 'mobile',
    string
  >
>;

const isWithinLimit = (cents: number) => cents <= maxAmount * centsPerDollar;

/** An amount such as "1,250.5". Some people write a comma before the cents. */
const readWrittenAmount = (text: string) =>
  writeAmount(readAmount(text, '', plainFormat), plainFormat);

/** The amount as the large field shows it, or "" if the field would not take it. */
function readSingleAmount(text = '') {
  const amount = readWrittenAmount(text);
  if (!toCents(amount) || !isWithinLimit(toCents(amount))) return '';
  return amount.includes('.') ? amount : `${amount}.00`;
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/** Returns no gifts if the parameter doesn't contain a list of gifts. */
function readSplitGifts(text: string | undefined, lists: FundLists): SplitGift[] {
  let list: any;
  try {
    list = text && decodeSplitGifts(text);
  } catch {
    return [];
  }
  if (!Array.isArray(list) || !list.every(gift => gift?.campusFundSelection)) return [];
  const gifts = list.map((gift, index) => ({
    key: index + 1,
    amount: formatCurrencyInput(readWrittenAmount(textOf(gift.amount))),
    campusFundSelection: startSelection(
      lists,
      {
        campusId: textOf(gift.campusFundSelection.campus?.id),
        fundId: textOf(gift.campusFundSelection.fund?.id),
      },
      true,
    ),
  }));
  return isWithinLimit(sum(gifts.map(gift => toCents(gift.amount)))) ? gifts : [];
}

/** People can share and edit the URL, so everything in it is checked. */
export function readGift(
  params: GiveParams,
  lists: FundLists,
  { donorChooses, isKiosk }: { donorChooses: boolean; isKiosk: boolean },
): Gift {
  const { campus_id: campusId = '', fund_id: fundId = '', next_process_date: date = '' } = params;
  const splitGifts = readSplitGifts(params.split, lists);
  const singleGift = {
    key: 1,
    amount: readSingleAmount(params.amount),
    campusFundSelection: startSelection(lists, { campusId, fundId }, donorChooses),
  };
  const frequency = frequencyNames.find(name => name === params.frequency);
  return {
    gifts: splitGifts.length ? splitGifts : [singleGift],
    frequency: isKiosk ? 'once' : (frequency ?? 'once'),
    startDate: notBeforeToday(date),
  };
}

/** Other characters, such as the slashes of a date, stay readable. */
const encodeUnsafe = (value: string) => value.replace(/[%&#+\s]/g, encodeURIComponent);

export const writeParams = (params: GiveParams) =>
  Object.entries(params)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeUnsafe(value)}`)
    .join('&');

/** The parameters that `readGift` reads. */
export function paramsOf({ gifts, frequency, startDate }: Gift): GiveParams {
  const [{ amount, campusFundSelection }] = gifts;
  return {
    frequency,
    next_process_date: startDate,
    ...(gifts.length > 1
      ? { split: encodeSplitGifts(gifts) }
      : { amount, campus_id: campusFundSelection.campus.id, fund_id: campusFundSelection.fund.id }),
  };
}
