import {expect, test} from 'vitest'

import {hiddenPopup, hidePopupAction, popupReducer, showPopupAction} from './popup-state'

test('shows a new popup without the content of the previous one', () => {
  const first = popupReducer(hiddenPopup, showPopupAction({title: 'Saved', description: 'In your bookmarks'}))
  const second = popupReducer(first, showPopupAction({title: 'Saved'}))
  expect(second).toEqual({visible: true, title: 'Saved', requestId: first.requestId! + 1})
  expect(popupReducer(second, hidePopupAction())).toEqual({...second, visible: false})
  expect(popupReducer(second, hidePopupAction('Saved'))).toEqual({...second, visible: false})
  expect(popupReducer(second, hidePopupAction('Log in again'))).toBe(second)
})
