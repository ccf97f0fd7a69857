import type { DonationTerminal } from './services/DonationTerminal';
import { type CampusFundSelection, nothing } from './SplitGift';

interface Option {
  id: string;
  name: string;
}

/** A fund with sub-funds can't be selected itself, only its sub-funds can. */
export interface Fund extends Option {
  subFunds: Option[];
}

export interface Campus extends Option {
  funds: Fund[];
}

export interface FundLists {
  allFunds: Fund[];
  allCampuses: Campus[];
}

export function getFundLists({ _embedded = {} }: DonationTerminal): FundLists {
  const allFunds = (_embedded.funds ?? []).map(({ id, name, _embedded }) => ({
    id,
    name,
    subFunds: (_embedded?.['sub-funds'] ?? []).map(subFund => ({
      id: subFund.id,
      name: subFund.name,
    })),
  }));
  const fundOf = ({ id }: { id: string }) =>
    allFunds.find(fund => fund.id === id) ?? { id, name: '', subFunds: [] };
  const allCampuses = (_embedded.campuses ?? []).map(({ id, name, _embedded }) => ({
    id,
    name,
    funds: (_embedded?.funds ?? []).map(fundOf),
  }));
  return { allFunds, allCampuses };
}

/** What a donor can select: the sub-funds of a fund, or the fund itself if it has none. */
const selectableFunds = (funds: Fund[]): Option[] =>
  funds.flatMap(fund => (fund.subFunds.length ? fund.subFunds : [fund]));

/**
 * Lets donors keep the funds of an old gift. If a fund has got sub-funds since then, it can still
 * be selected, like one of them.
 */
export function keepFunds({ allFunds, allCampuses }: FundLists, fundIds: string[]): FundLists {
  const keep = (fund: Fund) =>
    fund.subFunds.length && fundIds.includes(fund.id)
      ? { ...fund, subFunds: [{ id: fund.id, name: fund.name }, ...fund.subFunds] }
      : fund;
  return {
    allFunds: allFunds.map(keep),
    allCampuses: allCampuses.map(campus => ({ ...campus, funds: campus.funds.map(keep) })),
  };
}

const optionIn = (options: Option[], id: string): Option => {
  const option = options.find(each => each.id === id);
  return option ? { id: option.id, name: option.name } : nothing;
};

/** The funds that the select shows: those of the campus, or all if the church has no campuses. */
export const offeredFunds = ({ allFunds, allCampuses }: FundLists, campusId: string) =>
  allCampuses.length ? (allCampuses.find(campus => campus.id === campusId)?.funds ?? []) : allFunds;

export const selectFund = (
  lists: FundLists,
  { campus }: CampusFundSelection,
  fundId: string,
): CampusFundSelection => ({
  campus,
  fund: optionIn(selectableFunds(offeredFunds(lists, campus.id)), fundId),
});

/** Keeps the fund if the campus has it. `donorChooses` is false if a fund is always preselected. */
export function selectCampus(
  lists: FundLists,
  { fund }: CampusFundSelection,
  campusId: string,
  donorChooses: boolean,
): CampusFundSelection {
  const campus = optionIn(lists.allCampuses, campusId);
  const funds = selectableFunds(offeredFunds(lists, campus.id));
  const isPreselected = campus.id && (!donorChooses || funds.length === 1);
  return { campus, fund: optionIn(funds, isPreselected ? funds[0]?.id : fund.id) };
}

/** The first selection. The ids can come from a URL, so unknown ones are ignored. */
export function startSelection(
  lists: FundLists,
  { campusId = '', fundId = '' }: { campusId?: string; fundId?: string } = {},
  donorChooses = true,
): CampusFundSelection {
  const { allFunds, allCampuses } = lists;
  const hasFund = (campus: Campus) => selectableFunds(campus.funds).some(({ id }) => id === fundId);

  if (!allCampuses.length) {
    const [firstFund] = selectableFunds(allFunds);
    const startId = donorChooses ? fundId : (firstFund?.id ?? '');
    return selectFund(lists, { campus: nothing, fund: nothing }, startId);
  }
  const preselected = allCampuses.length === 1 || !donorChooses ? allCampuses[0] : undefined;
  // a gift to a campus that has closed must not go to another one unless the donor selects it
  const isGiven = (campus: Campus) => campus.id === campusId;
  const campus = preselected ?? allCampuses.find(campusId ? isGiven : hasFund);
  const fund = { id: fundId, name: '' };
  return selectCampus(lists, { campus: nothing, fund }, campus?.id ?? '', donorChooses);
}

/** Whether there is a fund for another part of a gift. Each part goes to a fund of its own. */
export function canSplitFurther({ allFunds, allCampuses }: FundLists, giftCount: number) {
  const funds = allCampuses.length ? allCampuses.flatMap(campus => campus.funds) : allFunds;
  return new Set(selectableFunds(funds).map(({ id }) => id)).size > giftCount;
}
