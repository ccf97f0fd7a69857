import { createNativeStackNavigator } from '@react-navigation/native-stack';

/** A stack of screens with the phone's own transitions and headers. */
export const Stack = createNativeStackNavigator();
