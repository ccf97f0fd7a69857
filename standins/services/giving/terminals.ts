import { listResponse, type Resource } from '../http/collection.ts';
import type { Service } from '../http/service.ts';
import { rates } from './rates.ts';
import { allSchedules } from './schedules.ts';

interface Fund {
  id: string;
  name: string;
  sub_funds?: { id: string; name: string }[];
  /** Donors can no longer choose it. */
  unpublished?: boolean;
}

/** How a church takes gifts: a record in `fixtures/donation-terminals.json`. */
export interface Terminal {
  id: string;
  /** The key of the app. */
  short_code: string;
  /** The heading of the give screen. Empty if the church has none. */
  heading: string;
  funds: Fund[];
  /** `funds` holds ids. */
  campuses?: { id: string; name: string; funds: string[] }[];
  /** The switches of the terminal, with the names that its resource has. */
  settings: Record<string, unknown>;
}

/** The response always has everything embedded but unpublished funds. */
const embedded = 'funds.sub-funds.parent-fund,campuses.funds,payment_account,terminal';

export const terminals: Service = {
  token: 'required',
  routes: {
    'GET /donations/v1/terminals': ({ data, query }) => {
      const withAll = query.get('include')?.includes('unpublished-funds');
      // a scheduled gift keeps its funds, also after they were unpublished
      const gift = allSchedules(data).find(({ id }) => id === query.get('recurringID'));
      const isShown = (fund: Fund) =>
        withAll || !fund.unpublished || gift?.designations.some(entry => entry.fund === fund.id);
      const resources = data
        .list<Terminal>('donation-terminals')
        .map(terminal => terminalResource(terminal, terminal.funds.filter(isShown)));
      return listResponse('terminals', resources, query, embedded);
    },

    'GET /wallet/v1/branding/:id': ({ data, params }) => {
      const id = params.id.replace(/^wallet-/, '');
      return { body: { text: data.find<Terminal>('donation-terminals', id).heading } };
    },
  },
};

function terminalResource(
  terminal: Terminal,
  funds: Fund[],
): Resource & Pick<Terminal, 'id' | 'short_code'> {
  const { id, short_code, settings, campuses = [] } = terminal;
  return {
    id,
    short_code,
    ...settings,
    _embedded: {
      funds: funds.map(fundResource),
      campuses: campuses.map(({ funds: fundIds, ...campus }) => ({
        ...campus,
        _embedded: { funds: fundIds.map(fundId => ({ id: fundId })) },
      })),
      payment_account: { currency: 'USD', rates: { base: rates } },
      terminal: { id: `wallet-${id}` },
    },
  };
}

function fundResource({ id, name, sub_funds = [] }: Fund): Resource & { id: string; name: string } {
  const subFunds = sub_funds.map(fund => ({
    ...fund,
    _embedded: { 'parent-fund': { id, name } },
  }));
  return { id, name, _embedded: { 'sub-funds': subFunds } };
}
