import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import type {refusedWindows} from '#/platform/open-window'

type Listener = Parameters<typeof refusedWindows.subscribe>[0]
type RefusedWindow = Parameters<Listener>[0]

/** What the question on the screen is about. */
let refused: RefusedWindow | undefined

const answer = (name: keyof RefusedWindow) => () => {
  const answered = refused
  refused = undefined
  answered?.[name]()
}

/** The press opens what the browser refused to open by itself. Who wants another window meanwhile isn't asked twice. */
export const askForPress: Listener = next => {
  const earlier = refused
  refused = next
  if (earlier) return earlier.giveUp()
  showAlert({
    title: t('newWindow.title'),
    message: t('newWindow.content'),
    buttons: [
      {text: t('newWindow.cancel'), style: 'cancel', onPress: answer('giveUp')},
      {text: t('newWindow.open'), onPress: answer('open')},
    ],
  })
}
