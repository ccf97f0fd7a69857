/*
 * Requests sessions and lists from the chat service. Both ways to create a session go through
 * `postSession` and refuse to start without a token. They differ after a failure:
 * `createChatSession` repeats the request with growing pauses, while `createChatSessionV2` throws
 * a `ChatSessionError` from which the caller can read the status. The lists need no token, because
 * `readAsGuest` fetches them.
 */
import { getEnvironment } from '~/kit/environment';
import { isTemporary } from '~/kit/utilities/failures';
import { wait } from '~/kit/utilities/wait';
import BaseService from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';
import { excludedStatusCodes } from '~/service/excludedStatusCodes';
import { readAsGuest } from '~/service/readAsGuest';

/** A user's session at the chat service. */
export interface ChatSession {
  _embedded: {
    'chat-app': { chat_client_app_id: string; direct_messages_enabled?: boolean };
    'chat-user': {
      id: string;
      channel_admin?: boolean;
      _embedded?: { 'end-user'?: { id: string } };
    };
    'chat-token': { token: string };
  };
}

type Query = AddressQuery & { id?: string };

interface SessionRequest extends Query {
  appKey: string;
  /** The access token of the signed-in user. */
  token: string;
}

export const prepareUrl = (query: Query & { resource: string }) =>
  buildUrl({ host: getEnvironment().chatService, ...query });

/**
 * Takes `appKey` and `token` out first, so that just the remaining fields become part of the
 * address.
 */
const postSession = ({ appKey, token, ...query }: SessionRequest) =>
  BaseService.Post<ChatSession>({
    url: prepareUrl({ resource: 'chat-sessions', ...query }),
    token,
    appKey,
    headers: { 'tov-active-appkey': appKey },
  });

/**
 * A missing status counts as 0 and so as a failure. Redirects, up to 399, count as good.
 */
const isGood = (status = 0) => status >= 200 && status < 400;

/** Sends the request again after a lost connection and after errors of the service. */
async function createChatSession({
  attempt = 1,
  attemptLimit = 4,
  ...request
}: SessionRequest & { attempt?: number; attemptLimit?: number }): Promise<ChatSession> {
  if (!request.token) throw new Error('No access token provided');
  const response = await postSession(request);
  const { status, body } = response;
  if (isGood(status)) return body!;
  // The limit counts the repetitions: with 4, attempts 1 to 4 may each be followed by another, and
  // the fifth throws. Errors that aren't temporary throw on the first attempt.
  if (!isTemporary(response) || attempt > attemptLimit)
    throw new Error(`Failed to create a chat-session: ${status}`);
  // Waits 1, 2, 3 and then 4 seconds, so at most 10 in all with the default limit.
  await wait(attempt * 1000);
  return createChatSession({ ...request, attempt: attempt + 1, attemptLimit });
}

/** Thrown by `createChatSessionV2`. */
export class ChatSessionError extends Error {
  constructor(
    /** 0 when there was no response. */
    readonly status: number,
    readonly isFromNetwork: boolean | undefined,
    body: unknown,
  ) {
    const details = `Status:${status}. Body:${JSON.stringify(body)}`;
    // The status decides how the message begins, for example "Warning" for 404 and "Error" for
    // 400. The status and the body follow in both cases.
    super(
      excludedStatusCodes.includes(status)
        ? `Warning: unable to create a chat session. ${details}`
        : `Error: failed to create a chat-session: ${details}`,
    );
  }
}

/** Sends the request once. */
async function createChatSessionV2(request: SessionRequest): Promise<ChatSession> {
  if (!request.token) throw new Error('No access token provided');
  // The default makes `status` a number also when no response came, as `ChatSessionError`
  // promises.
  const { status = 0, isFromNetwork, body, errorBody } = await postSession(request);
  if (!isGood(status)) throw new ChatSessionError(status, isFromNetwork, errorBody);
  return body!;
}

/**
 * Called once per resource when the module loads; the function it returns sends a request on each
 * call. `appKey` goes along separately and stays out of the address.
 */
const readList =
  (resource: string) =>
  ({ appKey, ...query }: Query & { appKey: string }) =>
    readAsGuest({ url: prepareUrl({ resource, ...query }), appKey });

/** The platform's own chat service. It gives its users access to the outside chat service. */
export const chatServiceResources = {
  createChatSession,
  createChatSessionV2,
  getChannel: readList('channels'),
  getOpenChannelParticipants: readList('open-channel-participants'),
};
