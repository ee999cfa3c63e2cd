import {CommonActions, type NavigationProp, type ParamListBase, useFocusEffect, useNavigation} from '@react-navigation/native'
import {useCallback, useEffect, useState} from 'react'

import type {AppModuleConfig, Shortcut} from '#/core/config/groups/navigation'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {filterDeeplinkUrl as followLink} from '#/core/navigation/deep-links'
import {getModulesBehindMore, getTabRoute} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {t} from '#/i18n/translate'
import {getMoreMenuNavigationItemIcon, getShortcutsIcon} from '#/icons/icon-lookup'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {FlexViewWithBackground, ScrollWrap} from '#/ui/layout/wraps'
import {ListIconItem} from '#/ui/list/ListIconItem'
import {WrappedList} from '#/ui/list/WrappedList'
import {useTokens} from '#/ui/theme/theme-context'

/** Lists the main screens (modules) that don't fit into the tab bar, and the publisher's shortcuts to other pages. */
export function MoreScreen() {
  const tokens = useTokens()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const shortcuts = useShortcuts()
  useFocusEffect(
    useCallback(() => {
      reportEvent(EAnalyticsEvent.OPENED_MORE, {screenName: EAppRouteName.MORE})
      closeScreensWithinTabs(navigation)
    }, [navigation]),
  )

  const openModule = ({screenRoute}: AppModuleConfig, itemPosition: number) => {
    reportEvent(EAnalyticsEvent.CLICKED_MORE_MODULE_ITEM, {moduleName: screenRoute, itemPosition})
    navigation.navigate(getTabRoute(screenRoute))
  }
  const openShortcut = ({key, href}: Shortcut, itemPosition: number) => {
    reportEvent(EAnalyticsEvent.CLICKED_EDITORIAL_SHORTCUT, {itemName: key, itemPosition})
    followLink({url: href})
  }

  const moduleRows = getModulesBehindMore().map((module, index) => (
    <ListIconItem
      key={module.screenRoute}
      testID={`MoreMenuItem-${module.screenRoute}`}
      label={module.title}
      icon={getMoreMenuNavigationItemIcon(module.screenRoute)}
      hideArrow={module.moreMenuBehavior?.hideArrow}
      onPress={() => openModule(module, index + 1)}
    />
  ))
  const shortcutRows = shortcuts.map((shortcut, index) => {
    const icon = getShortcutsIcon(shortcut.key)
    const onPress = () => openShortcut(shortcut, index + 1)
    return (
      <ListIconItem key={shortcut.key} label={shortcut.title} icon={icon} small={!icon} hideArrow={!icon} onPress={onPress} />
    )
  })

  return (
    <FlexViewWithBackground>
      <ScreenHeader title={t('more.title', {defaultValue: 'More'})} />
      <ScrollWrap backgroundColor={tokens.ColorBackgroundLayer1}>
        <WrappedList data={[...moduleRows, ...shortcutRows]} />
      </ScrollWrap>
    </FlexViewWithBackground>
  )
}

function useShortcuts() {
  const [shortcuts, setShortcuts] = useState<Shortcut[]>([])
  useEffect(() => void RemoteConfigService.getShortcuts().then(loadedShortcuts => setShortcuts(loadedShortcuts ?? [])), [])
  return shortcuts
}

/** Resets the navigation stacks of all tabs, so that each tab opens on its first screen. */
function closeScreensWithinTabs(navigation: NavigationProp<ParamListBase>) {
  const state = navigation.getState()
  if (!state?.routes.some(route => route.state)) return
  navigation.dispatch(CommonActions.reset({...state, routes: state.routes.map(({state: _, ...route}) => route)}))
}
