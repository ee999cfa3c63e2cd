/**
 * Which tokens one of the publisher's web pages requests. `NEW`: stored tokens, if they are still valid. `REFRESH`: tokens
 * fetched from the backend. `FORCE_REFRESH`: tokens that the backend has renewed for this request.
 */
export enum ERequestTokenState {
  NEW = 'NEW',
  REFRESH = 'REFRESH',
  FORCE_REFRESH = 'FORCE_REFRESH',
}

/** Result of a token request. Sent to the web page that requested the tokens. */
export enum ETokenResponseMessage {
  SUCCESS = 'SUCCESS',
  UNKNOWN_ERROR = 'UNKNOWN_ERROR',
  NO_SUCH_TOKEN = 'NO_SUCH_TOKEN',
  SERVICE_ERROR = 'SERVICE_ERROR',
  HTTP_ERROR = 'BACKEND_NOT_REACHABLE',
  NO_INTERNET = 'NO_INTERNET',
  NOT_AUTHENTICATED = 'NOT_AUTHENTICATED',
  NOT_AUTHORISED = 'NOT_AUTHORISED',
}

/** Errors of a single token. The keys are the backend's error codes. `UNKNOWN_ERROR` stands for all other codes. */
export enum ETokenSpecificErrorMsg {
  UNKNOWN_ERROR = 'UNKNOWN_ERROR',
  E24 = 'NOT_AUTHORISED',
  E28 = 'WEBSERVICE_NOT_REACHABLE',
}
