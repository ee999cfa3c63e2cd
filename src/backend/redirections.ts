import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {getDeviceFamily} from '#/core/device/device-info'
import {device} from '#/platform/device'

/** Page types of the backend's redirect service. The settings screens for these pages have the same names. */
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

/** URL of a page that the backend selects by app version, device, user and page type. */
export const redirectUrl = (redirection: REDIRECTIONS, userId: number, extra = '') =>
  `${getBaseUrl()}Redirector/RedirectorService.svc/GetRedirection/${device.appVersion}/${getDeviceFamily()}/${userId}/${redirection}/${extra}`
