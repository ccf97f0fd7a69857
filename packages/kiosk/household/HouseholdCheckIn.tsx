import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useCheckInContext } from '~/checkIn/CheckInContext';
import { checkUnknownHouseholdRoleMembers } from '~/checkIn/households';
import { useReloadOnFocus } from '~/checkIn/useReloadOnFocus';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { LoadStatus } from '~/kit/KitComponents';
import type { EventSession } from '~/service/EventsService';

import { headerHeight } from '../header/CheckInNav';
import { type AddingDialog, AddingPeople } from './AddingPeople';
import { ConfirmHouseholdInfo } from './ConfirmHouseholdInfo';
import { HouseholdPeople } from './HouseholdPeople';
import { useHousehold, useSessions } from './useHousehold';

/** The household that checks in. */
export function HouseholdCheckIn() {
  const { event, selectedHousehold, setHandlingTrustedPerson } = useCheckInContext();
  const sessions = useSessions(event?.id);
  const household = useHousehold(selectedHousehold?.id);
  const [dialog, setDialog] = useState<AddingDialog>();
  const [sessionChoices, setSessionChoices] = useState<Record<string, EventSession>>({});
  useReloadOnFocus(household);
  const isFocused = useIsFocused();
  useOnChange(isFocused, () => isFocused && setHandlingTrustedPerson(false));

  if (sessions.status !== 'ready' || household.status !== 'ready') {
    const isFirst = sessions.status === 'failed' || household.status === 'ready';
    return (
      <View style={styles.status}>
        <LoadStatus load={isFirst ? sessions : household} />
      </View>
    );
  }
  const data = { household: household.data, sessions: sessions.data };
  if (checkUnknownHouseholdRoleMembers(household.data._embedded?.members))
    return <ConfirmHouseholdInfo household={household.data} />;
  return (
    <>
      <HouseholdPeople
        {...data}
        sessionChoices={sessionChoices}
        onAddPerson={() => setDialog('AddAPerson')}
      />
      <AddingPeople
        {...data}
        {...{ dialog, setDialog }}
        onChooseSession={(id, session) => setSessionChoices({ ...sessionChoices, [id]: session })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', paddingBottom: headerHeight },
});
