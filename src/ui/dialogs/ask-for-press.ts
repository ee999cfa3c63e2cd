import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import type {refusedWindows} from '#/platform/open-window'

type Listener = Parameters<typeof refusedWindows.subscribe>[0]

/** The press opens what the browser refused to open by itself. */
export const askForPress: Listener = ({open, giveUp}) =>
  showAlert({
    title: t('newWindow.title'),
    message: t('newWindow.content'),
    buttons: [
      {text: t('newWindow.cancel'), style: 'cancel', onPress: giveUp},
      {text: t('newWindow.open'), onPress: open},
    ],
  })
