import { createStackNavigator } from '@react-navigation/stack';

/** Unlike the native stack, it can fade and move its pages at the same time. */
export const KioskStack = createStackNavigator();
