import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {getDeviceFamily} from '#/core/device/device-facts'
import {device} from '#/platform/device'

/** Page types of the backend’s redirector address; also the names of the settings panes that show them. */
export enum REDIRECTIONS {
  CREDITS = 'ContactOrbel',
  PRIVACY = 'Privacy',
  LEGAL = 'Disclaimer',
  FAQS = 'Help',
  CMP = 'Cmp',
  LOGIN = 'Login',
  PASSWORD = 'PasswordForgotten',
  FEEDBACK_FORM = 'FeedbackForm',
  ADDITIONAL_SETTINGS = 'AdditionalSettings',
}

/** A page that the backend chooses for this application, reader and kind of page. */
export const redirectUrl = (redirection: REDIRECTIONS, userId: number, extra = '') =>
  `${getBaseUrl()}Redirector/RedirectorService.svc/GetRedirection/${device.appVersion}/${getDeviceFamily()}/${userId}/${redirection}/${extra}`
