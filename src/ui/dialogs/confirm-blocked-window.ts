import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import type {blockedWindows} from '#/platform/open-browser-window'

type Listener = Parameters<typeof blockedWindows.subscribe>[0]

let isAsking = false

/**
 * Browsers block windows that are opened without a user gesture, so this asks the user to press a button first. Only one question
 * is displayed at a time: until the user has answered it, further windows are declined.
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
