/** The id of a person's account. Check-ins name people by it, profiles have it, too. */
export const endUserIdOf = ({ _embedded }: { _embedded?: { 'end-user'?: { id?: string } } }) =>
  _embedded?.['end-user']?.id;
