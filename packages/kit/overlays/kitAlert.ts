import { Alert } from 'react-native';

/** Asks or tells something in the system's own dialog. Browsers get one of ours. */
export const kitAlert: typeof Alert.alert = (...question) => Alert.alert(...question);
