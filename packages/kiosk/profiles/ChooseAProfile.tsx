/*
 * Shows the adults who match the search and opens the household of the one who is chosen. The
 * choice is kept in the shared check-in state, not here, so later pages can read it. Continuing
 * sends a request for the household and hands the resulting family to the function that opens it.
 */
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';
import { hasBody } from '~/service/ServiceResponse';

import { useCheckInContext } from '../CheckInContext';
import { type Family, findHousehold } from '../search/findFamily';
import { useOpenFamily } from '../search/useOpenFamily';
import { useFamilyWrite } from '../useFamilyWrite';
import { useOnFocus } from '../useOnFocus';
import { useReloadOnFocus } from '../useReloadOnFocus';
import { ProfileSelector } from './ProfileSelector';
import { useProfiles } from './useProfiles';

/** The kiosk doesn't know which of the adults whom it has found is here: people choose themselves. */
export function ChooseAProfile() {
  const { orgKey } = useShellContext().app;
  const { matchedAdultProfileIds, adultCheckingIn, setAdultCheckingIn, setSelectedHousehold } =
    useCheckInContext();
  const profiles = useProfiles(matchedAdultProfileIds);
  const { running, write } = useFamilyWrite<'opening'>();
  const openFamily = useOpenFamily();
  useReloadOnFocus(profiles);
  // Whoever comes back to this page starts anew: an adult or household left from the last visit
  // would otherwise still be selected.
  useOnFocus(() => {
    setAdultCheckingIn();
    setSelectedHousehold();
  });

  const open = () =>
    adultCheckingIn &&
    write<Family>('opening', {
      send: token => findHousehold([adultCheckingIn], { orgKey, token }),
      isDone: hasBody,
      // Looks for a household that an earlier attempt has created although its response got lost.
      // The cache is skipped because a stored profile may be older than that household.
      async find(token) {
        const { id } = adultCheckingIn;
        const profile = jsonOf(await PeopleService.GetProfile({ token, id, skipCaching: true }));
        const household = profile._embedded?.household;
        return household ? { adults: [adultCheckingIn], household } : undefined;
      },
      onDone: openFamily,
    });

  return (
    <ProfileSelector
      profiles={profiles}
      selectedProfile={adultCheckingIn}
      onProfileSelect={setAdultCheckingIn}
      isContinuing={Boolean(running)}
      handleContinue={open}
    />
  );
}
