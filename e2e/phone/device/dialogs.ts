import {isInBackground} from './app-state'
import {stub} from './stub'

type Dialog = {text: string; buttons: Record<string, () => void>}

/** The open system dialogs. The first one is in front. */
export const dialogs: Dialog[] = []

export const showDialog = (text: string, buttons: [label: string, press: () => void][]) => {
  // Phones silently ignore dialogs that are requested while the app is in the background.
  if (isInBackground()) return
  const dialog: Dialog = {text, buttons: {}}
  for (const [label, press] of buttons)
    dialog.buttons[label] = () => {
      dialogs.splice(dialogs.indexOf(dialog), 1)
      press()
    }
  dialogs.push(dialog)
}

const places = {buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3}
type AndroidDialog = {title?: string; message?: string} & {[place in keyof typeof places]?: string}
type IosDialog = {title?: string; message?: string; buttons: Record<string, string>[]}

/** Closes the displayed alert. Unlike iOS, Android displays only the latest one. */
let closeAndroidAlert = () => {}

export const dialogModules = {
  DialogManagerAndroid: stub({
    getConstants: () => ({buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...places}),
    showAlert: (dialog: AndroidDialog, _: unknown, answer: (action: string, button?: number) => void) => {
      if (isInBackground()) return
      closeAndroidAlert()
      const used = Object.entries(places).filter(([place]) => dialog[place as keyof typeof places])
      showDialog(
        `${dialog.title} ${dialog.message}`,
        used.map(([place, id]) => [dialog[place as keyof typeof places]!, () => answer('buttonClicked', id)]),
      )
      const displayedAlert = dialogs.at(-1)!
      closeAndroidAlert = () => {
        if (!dialogs.includes(displayedAlert)) return
        dialogs.splice(dialogs.indexOf(displayedAlert), 1)
        answer('dismissed')
      }
    },
  }),
  AlertManager: stub({
    alertWithArgs: ({title, message, buttons}: IosDialog, answer: (button: number, text: string) => void) =>
      showDialog(
        `${title} ${message}`,
        buttons
          .flatMap(each => Object.entries(each).map(([id, label]) => [label, () => answer(Number(id), '')] as const))
          .map(([label, press]) => [label, press]),
      ),
  }),
}
