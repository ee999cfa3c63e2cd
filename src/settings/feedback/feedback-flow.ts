import {showErrorAlert, TError} from '#/backend/errors/coded-error'
import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'
import {isInternetAccessible} from '#/core/device/connection-info'
import {alert} from '#/core/failures/alert'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {openSettingsPane, openSettingsScreen, type SettingsNavigation} from '#/settings/frame/open-pane'

import {createEmailWithDeviceStats} from './feedback-mail'
import {fillFeedbackFormUrl} from './form-address'

export interface UserFeedbackRequest {
  userEmail: string
  subscriptionReference: string
  feedbackEmail?: string
  subject?: string
  feedbackFormUrl: string
  /** On tablets, the entry in the settings menu that stays selected while the form is open. */
  activeSettingsMenuItem?: EAppRouteName
  onEmailError?: (error: Error) => void
}

/**
 * Opens the publisher's feedback form or a new email, depending on the configuration. Only settings pages can pass their
 * `navigation`. Without it, the form also opens from other screens.
 */
export const userFeedbackFlow = (request: UserFeedbackRequest, navigation?: SettingsNavigation) =>
  config.customerFeedbackForm ? openForm(request, navigation) : openMail(request)

function openMail({feedbackEmail, subject, subscriptionReference, userEmail, onEmailError}: UserFeedbackRequest) {
  if (!feedbackEmail) throw new Error('Bad config: feedbackEmail is required')
  const isLoggedIn = subscriptionReference !== ''
  const mail = {subject, isLoggedIn, subscriptionReference, recipient: feedbackEmail, userEmail}
  void createEmailWithDeviceStats(mail, onEmailError)
}

function openForm(request: UserFeedbackRequest, navigation?: SettingsNavigation) {
  const {feedbackFormUrl, subscriptionReference, userEmail, activeSettingsMenuItem} = request
  if (!feedbackFormUrl) return showErrorAlert(new TError('E16001'))
  if (!isInternetAccessible()) {
    return alert(t('settings.noInternet.title'), t('settings.customerFeedbackForm.noInternet'), /* cancelable */ true)
  }
  const params = {
    type: REDIRECTIONS.FEEDBACK_FORM,
    activeName: activeSettingsMenuItem ?? EAppRouteName.FEEDBACK_SETTINGS,
    uri: fillFeedbackFormUrl(feedbackFormUrl, subscriptionReference, userEmail),
  }
  if (navigation) openSettingsScreen(navigation, REDIRECTIONS.FEEDBACK_FORM, params)
  else openSettingsPane(REDIRECTIONS.FEEDBACK_FORM, params)
}
