import {t} from '#/i18n/translate'
import {usePopup} from '#/ui/popup/popup-context'

const SHOWN_FOR = 2000

/** Shows one line that goes by itself. */
export function useSmallPopup() {
  const {showPopup} = usePopup()
  return (key: string, defaultValue?: string) => showPopup(t(key, {defaultValue}), undefined, true, SHOWN_FOR)
}
