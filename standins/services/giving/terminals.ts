import { listResponse, type Resource } from '../http/collection.ts';
import type { Service } from '../http/service.ts';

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

const currency = 'USD';
const rates = {
  card: { percent_fee: 2.9, flat_fee: 30 },
  ach: { percent_fee: 0.8, flat_fee: 25 },
};

/** The response always has everything embedded but unpublished funds. */
const embedded = 'funds.sub-funds.parent-fund,campuses.funds,payment_account,terminal';

export const terminals: Service = {
  token: 'required',
  routes: {
    'GET /donations/v1/terminals': ({ data, query }) => {
      const withUnpublished = query.get('include')?.includes('unpublished-funds');
      const resources = data
        .list<Terminal>('donation-terminals')
        .map(terminal => terminalResource(terminal, withUnpublished));
      return listResponse('terminals', resources, query, embedded);
    },

    'GET /wallet/v1/branding/:id': ({ data, params }) => {
      const id = params.id.replace(/^wallet-/, '');
      return { body: { text: data.find<Terminal>('donation-terminals', id).heading } };
    },
  },
};

function terminalResource(terminal: Terminal, withUnpublished = false): Resource {
  const { id, short_code, settings, funds, campuses = [] } = terminal;
  return {
    ...{ id, short_code, ...settings },
    _embedded: {
      funds: funds.filter(fund => withUnpublished || !fund.unpublished).map(fundResource),
      campuses: campuses.map(({ funds: fundIds, ...campus }) => ({
        ...campus,
        _embedded: { funds: fundIds.map(fundId => ({ id: fundId })) },
      })),
      payment_account: { currency, rates: { base: rates } },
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
