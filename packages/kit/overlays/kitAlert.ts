import { Alert } from 'react-native';

/** Shows a message or a question in the system's dialog, and in browsers in our own. */
export const kitAlert: typeof Alert.alert = (...question) => Alert.alert(...question);
