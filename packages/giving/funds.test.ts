/*
 * Checks how a campus and a fund are selected together, against one set of lists that tells the
 * cases apart. The first table changes the campus of a finished selection, the second builds a
 * selection from URL ids. In both, an empty id means that nothing is selected.
 */
import { type FundLists, selectCampus, startSelection } from './funds';

const fund = (id: string) => ({ id, name: id, subFunds: [] });
const missions = { id: 'missions', name: 'Missions', subFunds: [{ id: 'kenya', name: 'Kenya' }] };
const lists: FundLists = {
  allFunds: [fund('tithes'), fund('youth'), missions],
  allCampuses: [
    { id: 'north', name: 'North', funds: [fund('tithes'), fund('youth')] },
    { id: 'south', name: 'South', funds: [missions, fund('tithes')] },
    { id: 'online', name: 'Online', funds: [fund('tithes')] },
  ],
};
/**
 * North has two selectable funds, so the donor's choice of youth is kept here. South and online
 * lack youth, so no case below can keep it.
 */
const youth = startSelection(lists, { campusId: 'north', fundId: 'youth' }, true);

test.each([
  // [campus, donor chooses the fund, fund]
  ['south', true, ''],
  ['', true, ''],
  ['online', true, 'tithes'], // its only fund
  ['south', false, 'kenya'],
])('after a change to campus %j the gift keeps no fund that is not shown', (id, chooses, fundId) =>
  expect(selectCampus(lists, youth, id, chooses).fund.id).toBe(fundId),
);

test.each([
  // [URL, donor chooses the fund, campus, fund]
  [{ campusId: '', fundId: 'kenya' }, true, 'south', 'kenya'],
  [{ campusId: 'closed', fundId: 'kenya' }, true, '', ''],
  [{ campusId: '', fundId: '' }, true, '', ''],
  [{ campusId: '', fundId: '' }, false, 'north', 'tithes'],
  [{ campusId: '', fundId: 'missions' }, true, '', ''], // only its sub-funds can be selected
])('%j selects at first', (ids, chooses, campusId, fundId) => {
  const { campus, fund } = startSelection(lists, ids, chooses);
  expect([campus.id, fund.id]).toEqual([campusId, fundId]);
});
