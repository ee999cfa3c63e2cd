/** How fresh the tokens must be that a hosted page asks for. */
export enum ERequestTokenState {
  NEW = 'NEW',
  REFRESH = 'REFRESH',
  FORCE_REFRESH = 'FORCE_REFRESH',
}

/** Outcome of a token request, told to the hosted page. */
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

/** Outcome of a single token, by the backend’s refusal code. */
export enum ETokenSpecificErrorMsg {
  UNKNOWN_ERROR = 'UNKNOWN_ERROR',
  E24 = 'NOT_AUTHORISED',
  E28 = 'WEBSERVICE_NOT_REACHABLE',
}
