import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { useCheckInContext } from '~/checkIn/CheckInContext';
import { checkUnknownHouseholdRoleMembers } from '~/checkIn/people/households';
import { useReloadOnFocus } from '~/checkIn/useReloadOnFocus';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { LoadStatus } from '~/kit/KitComponents';

import { headerHeight } from '../header/CheckInNav';
import { ConfirmHouseholdInfo } from './ConfirmHouseholdInfo';
import { HouseholdVisit } from './HouseholdVisit';
import { useHousehold } from './useHousehold';

/** The household that checks in. */
export function HouseholdCheckIn() {
  const { event, selectedHousehold, setHandlingTrustedPerson } = useCheckInContext();
  const load = useHousehold(selectedHousehold?.id, event?.id);
  useReloadOnFocus(load);
  const isFocused = useIsFocused();
  useOnChange(isFocused, () => isFocused && setHandlingTrustedPerson(false));

  if (load.status !== 'ready') {
    return (
      <View style={styles.status}>
        <LoadStatus load={load} />
      </View>
    );
  }
  const { household, eventId } = load.data;
  if (checkUnknownHouseholdRoleMembers(household._embedded?.members))
    return <ConfirmHouseholdInfo household={household} />;
  return <HouseholdVisit key={`${household.id} ${eventId}`} load={load} data={load.data} />;
}

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', paddingBottom: headerHeight },
});
