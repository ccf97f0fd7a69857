/** A person in the phone's address book. */
export interface DeviceContact {
  givenName?: string | null;
  familyName?: string | null;
  phones?: { number?: string | null }[] | null;
  emails?: { address?: string | null }[] | null;
}
