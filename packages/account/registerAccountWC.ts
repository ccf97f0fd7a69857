import { WebComponentAdapter } from '~/kit/webPage/WebComponentAdapter';

/** Defines the custom element with which a website shows the user's account. */
export const registerAccountWC = (tag = 'qn-account') =>
  customElements.define(
    tag,
    WebComponentAdapter('Account', {
      appKey: String,
      accessToken: String,
      addressRequired: Boolean,
      clientBrandColor: String,
      excludeCloseButton: Boolean,
      excludeLogoutButton: Boolean,
      largeSaveButtonEnabled: Boolean,
    }),
  );
