import {expect, test, vi} from 'vitest'

type Dialog = {title: string; press: () => void; close: () => void}
let dialog: Dialog | undefined

/** Like Android, displays only the latest alert. `close` closes it without an answer, for example together with the screen. */
vi.mock('react-native', () => ({
  Alert: {
    alert: (title: string, _message: string, [button]: {onPress: () => void}[], {onDismiss}: {onDismiss: () => void}) => {
      const previousDialog = dialog
      const end = (callback?: () => void) => () => {
        if (dialog === ownDialog) dialog = undefined
        callback?.()
      }
      const ownDialog = (dialog = {title, press: end(button?.onPress), close: end(onDismiss)})
      previousDialog?.close()
    },
  },
}))

// Without the file extension, the tests would load the version for tests.
const {showAlert, whenAlertsAreAnswered} = (await import('./alert.ts' as string)) as typeof import('./alert')

const isEverythingAnswered = () => Promise.race([whenAlertsAreAnswered().then(() => true), Promise.resolve().then(() => false)])

test('alerts that Android has closed for other ones are displayed again, until the user has answered them', async () => {
  showAlert({title: 'Question'})
  showAlert({title: 'Offer', cancelable: true})
  showAlert({title: 'Error'})
  showAlert({title: 'Message'})
  const titles: (string | undefined)[] = []
  for (let count = 0; count < 3; count++) {
    titles.push(dialog?.title)
    expect(await isEverythingAnswered()).toBe(false)
    dialog?.press()
  }
  expect(titles).toEqual(['Message', 'Question', 'Error'])
  await whenAlertsAreAnswered()
})

test('an alert isn’t displayed again if Android has closed it together with the screen', async () => {
  showAlert({title: 'Question'})
  dialog?.close()
  await whenAlertsAreAnswered()
  showAlert({title: 'Question'})
  dialog?.press()
  expect(dialog).toBeUndefined()
})
