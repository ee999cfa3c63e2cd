import {type ArticleOfEdition, reportMarkedArticle} from '#/articles/saved/markers/marker-log'
import {useBookmark} from '#/articles/saved/markers/use-bookmark'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {requireLogin} from '#/backend/login/start-login'
import {logout} from '#/backend/user/user-info-actions'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {usePopup} from '#/ui/popup/popup-context'

import {chooseFailurePopup} from './failure-popup'
import {MarkerButton} from './MarkerButton'
import {useSmallPopup} from './use-small-popup'

const getLoginPopupTitle = () => t('viewer.popup.contentMarkerE26Error.title')

/** Saves the article or removes it from the saved articles. */
export function BookmarkHeaderButton({article}: {article: ArticleOfEdition}) {
  const {isSet, toggle} = useBookmark(article)
  const {showPopup, hidePopup} = usePopup()
  const showMessage = useSmallPopup()

  const showFailure = (error: unknown) => {
    const messageKey = chooseFailurePopup(error)
    const mustSignInAgain = messageKey === 'login'
    if (!mustSignInAgain) return showMessage(messageKey)
    const text = t('viewer.popup.contentMarkerE26Error.content')
    const handleDismiss = () => void signOutAndRequireLogin()
    showPopup(getLoginPopupTitle(), text, /* tiny */ false, /* autoDismiss */ 0, handleDismiss)
  }
  const handlePress = async () => {
    // An earlier attempt may have opened a popup that asks the user to sign in again. It is hidden now, because closing it would
    // sign the user out even if this attempt succeeds.
    hidePopup(getLoginPopupTitle())
    reportMarkedArticle(EAnalyticsEvent.CLICKED_BOOKMARK_ICON_ARTICLE_VIEWER, article)
    if (!(await ConnectivityListener.forceIsInternetReachableCheck('Bookmark'))) return showMessage('errors.noInternet.content')
    await toggle().catch(showFailure)
  }
  return <MarkerButton isSet={isSet} onPress={() => void handlePress()} />
}

async function signOutAndRequireLogin() {
  await Store.dispatch(logout())
  requireLogin()
}
