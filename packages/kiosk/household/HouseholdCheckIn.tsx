import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { useCheckInContext } from '~/checkIn/CheckInContext';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { LoadStatus } from '~/kit/KitComponents';

import { headerHeight } from '../header/CheckInNav';
import { HouseholdPeople } from './HouseholdPeople';
import { useHousehold, useSessions } from './useHousehold';

/** The household that checks in. */
export function HouseholdCheckIn() {
  const { event, selectedHousehold } = useCheckInContext();
  const sessions = useSessions(event?.id);
  const household = useHousehold(selectedHousehold?.id);
  const isFocused = useIsFocused();
  useOnChange(isFocused, () => isFocused && household.reload());

  if (sessions.status !== 'ready' || household.status !== 'ready') {
    const isFirst = sessions.status === 'failed' || household.status === 'ready';
    return (
      <View style={styles.status}>
        <LoadStatus load={isFirst ? sessions : household} />
      </View>
    );
  }
  return (
    <HouseholdPeople household={household.data} sessions={sessions.data} onAddPerson={() => {}} />
  );
}

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', paddingBottom: headerHeight },
});
