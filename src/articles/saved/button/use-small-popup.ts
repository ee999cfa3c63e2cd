import {t} from '#/i18n/translate'
import {usePopup} from '#/ui/popup/popup-context'

const SHOWN_FOR = 2000

/** Shows a short message that closes by itself. */
export function useSmallPopup() {
  const {showPopup} = usePopup()
  return (key: string) => showPopup(t(key), undefined, true, SHOWN_FOR)
}
