import {useEffect, useState} from 'react'
import {useSelector} from 'react-redux'

import {defaultRemoteConfig} from '#/core/remote-config/default-remote-config'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {selectIsDeveloper} from '#/core/settings/developer-user'
import type {SettingsNavigation} from '#/settings/frame/open-pane'
import {ScrollWrap} from '#/ui/layout/wraps'
import {ListItemList} from '#/ui/list/ListItemList'
import {useBottomMenuBarHeight} from '#/ui/list/use-bottom-menu-bar-height'
import {useTokens} from '#/ui/theme/theme-context'

import {getMenuBlocks} from './menu-blocks'
import {MenuItem} from './MenuItem'

interface Props {
  /** On tablets, the entry whose page is displayed beside the menu. */
  activeScreenName?: string
  navigation: SettingsNavigation
}

export function SettingsMenu({activeScreenName, navigation}: Props) {
  const tokens = useTokens()
  const conditions = {isDeveloper: useSelector(selectIsDeveloper), hasExternalLinks: useHasExternalLinks()}
  const visibleBlocks = getMenuBlocks()
    .map(entries => entries.filter(({isShown}) => isShown?.(conditions) ?? true))
    .filter(entries => entries.length)
  const paddingBottom = useBottomMenuBarHeight()
  return (
    <ScrollWrap backgroundColor={tokens.ColorSettingsBackgroundColor} contentContainerStyle={{paddingBottom}}>
      <ListItemList
        useDividers={tokens.SizeSettingsMenuItemSeparatorWidth > 0}
        items={visibleBlocks.map(entries => ({
          items: entries.map(entry => (
            <MenuItem
              key={entry.label}
              entry={entry}
              navigation={navigation}
              isActive={!!activeScreenName && (entry.params?.activeName ?? entry.route) === activeScreenName}
            />
          )),
        }))}
      />
    </ScrollWrap>
  )
}

function useHasExternalLinks() {
  const [hasLinks, setHasLinks] = useState(defaultRemoteConfig.externalLinks.length > 0)
  useEffect(() => void RemoteConfigService.getExternalLinks().then(links => setHasLinks(!!links?.length)), [])
  return hasLinks
}
