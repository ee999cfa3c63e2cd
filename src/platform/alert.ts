import {Alert} from 'react-native'

import type {AlertButton, ShowAlert} from './alert.types'
import {createEmitter, waitUntil} from './subscription'

const answers = createEmitter<void>()
let unanswered = 0

/** Counts an alert as open until one of its callbacks is called. The returned function wraps these callbacks. */
function trackAnswer() {
  let isOpen = true
  unanswered++
  return (next?: () => void) => () => {
    if (isOpen) unanswered--
    isOpen = false
    next?.()
    answers.emit()
  }
}

const OK: AlertButton[] = [{text: 'OK'}]

export const showAlert: ShowAlert = ({title, message, buttons, cancelable = false, onDismiss}) => {
  const answering = trackAnswer()
  const answered = (buttons?.length ? buttons : OK).map(button => ({...button, onPress: answering(button.onPress)}))
  Alert.alert(title, message, answered, {cancelable, onDismiss: answering(onDismiss)})
}

/** Resolves when no alert is displayed. */
export const whenAlertsAreAnswered = () => waitUntil(() => !unanswered, answers)
