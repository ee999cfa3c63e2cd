import {t} from '#/i18n/translate'
import {usePopup} from '#/ui/popup/popup-context'

const POPUP_MILLIS = 2000

/** Shows a short message that closes by itself. */
export function useSmallPopup() {
  const {showPopup} = usePopup()
  return (key: string) => showPopup(t(key), undefined, /* tiny */ true, POPUP_MILLIS)
}
