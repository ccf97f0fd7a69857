import { createStackNavigator } from '@react-navigation/stack';

/** Browsers have no native stack. */
export const Stack = createStackNavigator();
