/** Some filters of the donations service are named differently than the fields that they compare. */
export function toListQuery(query: URLSearchParams): URLSearchParams {
  return new URLSearchParams(
    [...query].map(([name, value]) => {
      if (name === 'filter[fund.id]') return ['filter[funds.id]', value];
      if (name === 'filter[pledge.id]') return ['filter[id]', value];
      if (name === 'filter[auth_date.min]') return ['filter[auth_date]', `>${value}`];
      if (name === 'filter[auth_date.max]') return ['filter[auth_date]', `<${value}`];
      return [name, value];
    }),
  );
}
