import { createContext, type ReactNode, useContext, useState } from 'react';

import type { CheckInEvent } from '~/service/EventsService';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

/** The check-in that is running on the kiosk. Nothing of it is stored. */
interface CheckInState {
  event?: CheckInEvent;
  /** May have only its id, so load it. */
  selectedHousehold?: PeopleHousehold;
  /** The adult who checks the household in: the contact on its labels. */
  adultCheckingIn?: PeopleProfile;
  /** What somebody has typed who wasn't found, for the form with which they sign up. */
  typedContact?: { phone?: string; email?: string };
  /**
   * The adults whom the kiosk has found, in the service's order, if people must say who they are. It may
   * be one adult, whose number somebody else has typed by mistake.
   */
  matchedAdultProfileIds?: string[];
  /** Known adults with the e-mail address or number of an adult who is being added. */
  duplicateAdultProfileIds?: string[];
  /** The one of them whom the visitor has chosen. */
  duplicateAdultProfile?: PeopleProfile;
  /** The adult who is being added will be a trusted person of the household, not a member. */
  handlingTrustedPerson: boolean;
}

export interface CheckInContextValue extends CheckInState {
  setEvent(event?: CheckInEvent): void;
  setSelectedHousehold(household?: PeopleHousehold): void;
  setAdultCheckingIn(adult?: PeopleProfile): void;
  setTypedContact(contact?: CheckInState['typedContact']): void;
  setMatchedAdultProfileIds(ids?: string[]): void;
  setDuplicateAdultProfileIds(ids?: string[]): void;
  setDuplicateAdultProfile(adult?: PeopleProfile): void;
  setHandlingTrustedPerson(isTrustedPerson: boolean): void;

  /** True while staff check people in from the hub, one household after another. */
  isRollCall: boolean;
  setIsRollCall(isRollCall: boolean): void;

  /** Forgets the check-in. The roll call goes on. */
  resetCheckInState(): void;
}

const empty: CheckInState = { handlingTrustedPerson: false };

const toValue = (
  state: CheckInState,
  set: (change: Partial<CheckInState>) => void,
): Omit<CheckInContextValue, 'isRollCall' | 'setIsRollCall' | 'resetCheckInState'> => ({
  ...state,
  setEvent: event => set({ event }),
  setSelectedHousehold: selectedHousehold => set({ selectedHousehold }),
  setAdultCheckingIn: adultCheckingIn => set({ adultCheckingIn }),
  setTypedContact: typedContact => set({ typedContact }),
  setMatchedAdultProfileIds: matchedAdultProfileIds => set({ matchedAdultProfileIds }),
  setDuplicateAdultProfileIds: duplicateAdultProfileIds => set({ duplicateAdultProfileIds }),
  setDuplicateAdultProfile: duplicateAdultProfile => set({ duplicateAdultProfile }),
  setHandlingTrustedPerson: handlingTrustedPerson => set({ handlingTrustedPerson }),
});

const CheckInContext = createContext<CheckInContextValue>({
  ...toValue(empty, () => {}),
  isRollCall: false,
  setIsRollCall() {},
  resetCheckInState() {},
});

export const useCheckInContext = () => useContext(CheckInContext);

export function CheckInContextProvider({ children }: { children?: ReactNode }) {
  const [state, setState] = useState(empty);
  const [isRollCall, setIsRollCall] = useState(false);
  const value = {
    ...toValue(state, change => setState(current => ({ ...current, ...change }))),
    isRollCall,
    setIsRollCall,
    resetCheckInState: () => setState(empty),
  };
  return <CheckInContext value={value}>{children}</CheckInContext>;
}
