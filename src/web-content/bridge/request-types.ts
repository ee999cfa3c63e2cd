/** The requests that pages can send. Their handlers are loaded with the first request (`page-requests.ts`). */
export const requestTypes = [
  'REQUEST_TOKEN',
  'TOKEN_REQUEST',
  'LOGIN_REQUEST',
  'LIST_KEYS_REQUEST',
  'GET_VALUE_REQUEST',
  'SET_VALUE_REQUEST',
  'REMOVE_VALUES_REQUEST',
  'DISPLAY_SHARING_DIALOG',
  'SHOW_CMP_REQUEST',
  'REFRESH_CMP_REQUEST',
] as const
