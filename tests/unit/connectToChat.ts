import { sbConnect } from '~/chatCore/sdk/userFunctions';

/** Signs in to the fake chat service. By default each call connects a new client. */
export const connectToChat = ({ userId = 'evelyn', appId = `chat ${Math.random()}` } = {}) =>
  sbConnect({
    userId,
    appId,
    token: '',
    appKey: 'CHURCH',
    getValidatedUserToken: async () => '',
    onSessionTokenRefreshed() {},
  });
