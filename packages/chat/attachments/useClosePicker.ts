import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

export interface PickerProps {
  /** Closes the popup that contains the picker. By default the picker is a screen. */
  togglePopup?(): void;
}

/** Returns a function that closes a picker. It returns false if the user has left the picker already. */
export function useClosePicker({ togglePopup }: PickerProps) {
  const navigation = useContext(NavigationContext);
  return () => {
    if (togglePopup) togglePopup();
    else if (navigation?.isFocused()) navigation.goBack();
    else return false;
    return true;
  };
}
