import {expect, test, vi} from 'vitest'

import {showAlert} from './alert'
import {alertQueue} from './alert-queue'

test('handles only one button press per alert', () => {
  const [onPress, onDismiss, onChange] = [vi.fn(), vi.fn(), vi.fn()]
  const unsubscribe = alertQueue.subscribe(onChange)
  showAlert({title: 'First', buttons: [{text: 'Go', onPress}], onDismiss})
  showAlert({title: 'Second', cancelable: true, onDismiss})

  const first = alertQueue.getFirst()!
  alertQueue.dismiss(first)
  expect(alertQueue.getAll().map(({title}) => title)).toEqual(['First', 'Second'])
  alertQueue.press(first, first.buttons[0]!)
  alertQueue.press(first, first.buttons[0]!)
  expect(onPress).toHaveBeenCalledTimes(1)

  const second = alertQueue.getFirst()!
  expect(second.buttons).toEqual([{text: 'OK'}])
  alertQueue.dismiss(second)
  expect(onDismiss).toHaveBeenCalledTimes(1)
  expect(alertQueue.getAll()).toEqual([])
  expect(onChange).toHaveBeenCalledTimes(4)
  unsubscribe()
})
