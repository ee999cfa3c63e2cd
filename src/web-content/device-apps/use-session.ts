import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

import {findNextSession} from './next-session'
import {useActiveVersion, useLatestVersion} from './use-versions'
import {useOnDeviceWebAppSystem} from './versions'

const {startNewSession} = useOnDeviceWebAppSystem.getState()

let isAlertOpen = false

/** Asks the user to confirm an update. The web app then restarts with the new version. */
function askForUpdate(versionUUID: string) {
  if (isAlertOpen) return
  isAlertOpen = true
  reportEvent(EAnalyticsEvent.FORCE_UPDATE_ALERT_SHOWN)
  const handlePress = () => {
    isAlertOpen = false
    reportEvent(EAnalyticsEvent.FORCE_UPDATE_ALERT_BUTTON_PRESSED)
    startNewSession(versionUUID)
  }
  showAlert({
    title: t('onDeviceWebapp.updatePopUp.title'),
    message: t('onDeviceWebapp.updatePopUp.content'),
    cancelable: false,
    buttons: [{text: t('onDeviceWebapp.updatePopUp.action'), onPress: handlePress}],
  })
}

/**
 * Returns the version of the on-device web app to display, and the key of its session. A newer version is used from the next
 * session on, unless the publisher forces the update.
 */
export function useEngineSession() {
  const isFocused = useIsFocused()
  const sessionKey = useOnDeviceWebAppSystem(({activeSessionKey}) => activeSessionKey)
  const activeVersion = useActiveVersion()
  const latestVersion = useLatestVersion()
  const nextSession = findNextSession({hasSession: !!sessionKey, latestVersion, activeVersion})
  const {versionUUID, needsConfirmation} = nextSession ?? {}
  useEffect(() => {
    if (!isFocused || !versionUUID) return
    if (needsConfirmation) askForUpdate(versionUUID)
    else startNewSession(versionUUID)
    // `askForUpdate()` does nothing while its alert is open. If an even newer version is downloaded in this time, the user must
    // confirm that one next. `sessionKey` changes when the first update is confirmed, which runs this effect again.
  }, [isFocused, sessionKey, versionUUID, needsConfirmation])
  return {sessionKey, activeVersion}
}
