import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import type {refusedWindows} from '#/platform/open-browser-window'

type Listener = Parameters<typeof refusedWindows.subscribe>[0]

let isAsking = false

/**
 * The press opens what the browser refused to open by itself. Who pressed twice isn't asked twice: the first window stays, as
 * something may wait for the reader to come back from it.
 */
export const askForPress: Listener = ({open, giveUp}) => {
  if (isAsking) return giveUp()
  isAsking = true
  const then = (act: () => void) => () => {
    isAsking = false
    act()
  }
  showAlert({
    title: t('newWindow.title'),
    message: t('newWindow.content'),
    buttons: [
      {text: t('newWindow.cancel'), style: 'cancel', onPress: then(giveUp)},
      {text: t('newWindow.open'), onPress: then(open)},
    ],
  })
}
