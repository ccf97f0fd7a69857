import { Platform } from 'react-native';

/** Sends an event to the website that shows the account, also out of a custom element. */
export function tellWebsite(event: 'account-saved' | 'account-deleted') {
  if (Platform.OS === 'web')
    window.dispatchEvent(new CustomEvent(event, { bubbles: true, composed: true }));
}
