import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import type {blockedWindows} from '#/platform/open-browser-window'

type Listener = Parameters<typeof blockedWindows.subscribe>[0]

let isAsking = false

/**
 * Browsers block new windows without a user gesture. This asks the user to press a button, which opens the window. While the
 * question is open, requests for further windows are dropped: a flow may be waiting for the user to return from the first one.
 */
export const confirmBlockedWindow: Listener = ({open, decline}) => {
  if (isAsking) return decline()
  isAsking = true
  const then = (act: () => void) => () => {
    isAsking = false
    act()
  }
  showAlert({
    title: t('newWindow.title'),
    message: t('newWindow.content'),
    buttons: [
      {text: t('newWindow.cancel'), style: 'cancel', onPress: then(decline)},
      {text: t('newWindow.open'), onPress: then(open)},
    ],
  })
}
