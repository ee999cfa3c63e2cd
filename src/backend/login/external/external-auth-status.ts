export enum EExternalAuthStatus {
  S0101 = 'S0101',
  S0102 = 'S0102',
  S0301 = 'S0301',
  S0302 = 'S0302',
  S0303 = 'S0303',
  S0304 = 'S0304',
  S0401 = 'S0401',
  S0402 = 'S0402',
  S0601 = 'S0601',
  S0602 = 'S0602',
  S0603 = 'S0603',
}

/** Readable names of the codes. */
export const AUTH_STATUS = {
  STARTED: 'S0101',
  NO_INTERNET: 'S0102',
  URL_RECEIVED: 'S0301',
  URL_INVALID: 'S0302',
  URL_REQUEST_FAILED: 'S0303',
  URL_MODIFIER_FAILED: 'S0304',
  BROWSER_REDIRECTED: 'S0401',
  BROWSER_FAILED: 'S0402',
  COMPLETED: 'S0601',
  REDIRECT_INVALID: 'S0602',
  REDIRECT_WITH_ERROR: 'S0603',
} as const satisfies Record<string, `${EExternalAuthStatus}`>

enum EExternalAuthPhase {
  START_LOGIN = 'START_LOGIN',
  START_LOGOUT = 'START_LOGOUT',
  OIDC = 'OIDC',
  INAPP_BROWSER = 'INAPP_BROWSER',
  LOGIN = 'LOGIN',
  LOGOUT = 'LOGOUT',
}

interface Step {
  phase: EExternalAuthPhase
  /** Whether the step succeeded. */
  result: boolean
  reason: string
}

const {START_LOGIN, START_LOGOUT, OIDC, INAPP_BROWSER, LOGIN, LOGOUT} = EExternalAuthPhase
const succeeded = (phase: EExternalAuthPhase): Step => ({phase, result: true, reason: ''})
const failed = (phase: EExternalAuthPhase, reason: string): Step => ({phase, result: false, reason})

const createMapping = (
  startPhase: EExternalAuthPhase,
  endPhase: EExternalAuthPhase,
  verb: string,
): Record<EExternalAuthStatus, Step> => ({
  S0101: succeeded(startPhase),
  S0102: failed(startPhase, 'No internet connectivity'),
  S0301: succeeded(OIDC),
  S0302: failed(OIDC, 'Return uri is malformed'),
  S0303: failed(OIDC, 'Received a failed response'),
  S0304: {phase: OIDC, result: true, reason: 'Url modifier failed, continued with the unmodified url'},
  S0401: succeeded(INAPP_BROWSER),
  S0402: failed(INAPP_BROWSER, 'Inapp browser crashes/fails to open'),
  S0601: succeeded(endPhase),
  S0602: failed(endPhase, `Deeplink is malformed (disallowing user to ${verb})`),
  S0603: failed(endPhase, 'Received an error response'),
})

export const externalLoginMapping = createMapping(START_LOGIN, LOGIN, 'log in')
export const externalLogoutMapping = createMapping(START_LOGOUT, LOGOUT, 'log out')

/** Codes of the messages that the user sees if a login or logout fails. */
export const AUTH_ERROR = {
  CANNOT_CONNECT: 'E12001',
  AUTHENTICATION_FAILED: 'E12002',
  NO_INTERNET: 'E12003',
  INVALID_RETURN_LINK: 'E13004',
  BROWSER_FAILED: 'E13005',
} as const
