import { createStackNavigator } from '@react-navigation/stack';

/** Browsers have no stack of their own. */
export const Stack = createStackNavigator();
