/*
 * Provides a button for each of several routes, to test how the app handles links that reach it
 * from outside.
 */
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {nativeDeeplinkTo} from '#/core/navigation/app-links'
import {EAppRouteName} from '#/core/navigation/routes'
import {getText} from '#/settings/developer/texts'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'

/**
 * This route needs to know which module to open, so the module key and a title travel in the query
 * string.
 */
const latestParameters = `moduleKey=${EExternalWebContentModule.LATEST}&moduleName=Latest`

/**
 * The names are the translation keys of the button titles. The last route is not taken from
 * `EAppRouteName`, which allows testing a link to an unknown screen.
 */
const routes = {
  navToHome: EAppRouteName.KIOSK,
  navToLatest: `${EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST}?${latestParameters}`,
  navToCardlist: EAppRouteName.CARDLISTS1,
  navToSettings: EAppRouteName.SETTINGS,
  navToAccount: EAppRouteName.ACCOUNT_SETTINGS,
  navToNotifications: EAppRouteName.NOTIFICATION_SETTINGS,
  navToBogusComponent: 'PlainGibberish',
}

/** Opens links through the operating system, as if another app had opened them. */
export const useInAppNavigationDevSettings = (): ListItemSection => ({
  title: getText('inAppNavigation'),
  items: Object.entries(routes).map(([name, route]) => (
    <ListButton key={name} title={getText(name)} onPress={() => void nativeDeeplinkTo(route)} />
  )),
})
