import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import {isBackendProblem} from '#/backend/articles/backend-problem'
import {t} from '#/i18n/translate'
import {usePopup} from '#/ui/popup/popup-context'

import {getProblemText, logProblem} from './problem-texts'

const POPUP_MILLIS = 5000

/**
 * Shows a backend error in a popup, unless the list is empty: an empty list displays the error itself. No popup appears while
 * another screen has the focus, because the list is reloaded when the user returns.
 */
export function useProblemPopup(error: unknown, count?: number) {
  const {showPopup} = usePopup()
  const isFocused = useIsFocused()
  const showError = useEffectEvent(() => {
    if (!isBackendProblem(error)) return
    logProblem(error)
    if (count === 0 || !isFocused) return
    const title = t('bookmarkCenter.error.popupTitle')
    const text = getProblemText(error)
    // A newspaper's texts may leave the title empty.
    if (title) showPopup(title, text, /* tiny */ false, POPUP_MILLIS)
    else showPopup(text, undefined, /* tiny */ true, POPUP_MILLIS)
  })
  useEffect(() => showError(), [error])
}
