import { WebComponentAdapter } from '~/kit/webPage/WebComponentAdapter';

/** Defines the custom element with which a website shows the groups of a church. */
export const registerGroupsWC = (tag = 'qn-groups') =>
  customElements.define(
    tag,
    WebComponentAdapter('Groups', { appKey: String, accessToken: String, pathPrefix: String }),
  );
