import { createNativeStackNavigator } from '@react-navigation/native-stack';

/** Screens on top of each other, with the phone's own transitions and headers. */
export const Stack = createNativeStackNavigator();
