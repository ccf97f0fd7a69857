/*
 * Loads the donor's profile in two steps: the account of the user gives the id of the profile in
 * this church, and a second request gets its details and address. Both use one token and the same
 * signal, so they are cancelled together.
 */
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import type { DonorAddress } from '../services/DonorAddress';
import { EndUserService } from '../services/EndUserService';
import { useDonor } from './useDonor';
import { useDonorToken } from './useDonorToken';

/** The signed-in donor's profile in the church, with the saved address. */
export function useDonorProfile(isNeeded?: boolean) {
  const { app, user } = useShellContext();
  const { userId } = useDonor();
  const getToken = useDonorToken();
  return useLoad(
    isNeeded && userId && ['donor-profile', userId, app.orgKey],
    async ({ signal }, id, orgKey) => {
      // Fetched inside the loader and kept out of the key, so a renewed token doesn't make the
      // profile load again.
      const token = await getToken();
      const filters = [['org_key', orgKey] as const];
      const account = bodyOf(
        await EndUserService.GetEUA({ id, token, filters, includes: ['profiles'], signal }),
      );
      const profile = account?._embedded?.profiles?.[0];
      // An account without a profile in this church counts as a failed load, not as an empty
      // profile.
      if (!profile) throw new LoadError({ status: 404, data: null });

      const emailFilter = user?.email ? [['email', user.email] as const] : [];
      const details = bodyOf(
        await PeopleService.GetProfile({
          id: profile.id,
          token,
          filters: [...filters, ...emailFilter],
          includes: ['address'],
          signal,
        }),
      );
      const { address } = details?._embedded ?? {};
      // The details win over the same fields of the account's profile, and a missing address
      // becomes null.
      return { ...profile, ...details, address: (address as DonorAddress) ?? null };
    },
  );
}
