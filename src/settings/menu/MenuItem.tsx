import {isTablet} from '#/core/device/device-info'
import type {SettingsNavigation} from '#/settings/frame/open-pane'
import {ListMenuItem} from '#/ui/list/ListMenuItem'
import {useTokens} from '#/ui/theme/theme-context'

import type {MenuEntry} from './menu-blocks'
import {handleEntryPress} from './handle-entry-press'

interface Props {
  entry: MenuEntry
  isActive: boolean
  navigation: SettingsNavigation
}

export function MenuItem({entry, isActive, navigation}: Props) {
  const {SizeSettingsMenuLabelMaxLines} = useTokens()
  return (
    <ListMenuItem
      label={entry.label}
      testID={`SettingsMenu-${entry.route}`}
      isActive={isActive}
      labelMaxLines={isTablet() ? SizeSettingsMenuLabelMaxLines : 1}
      onPress={() => handleEntryPress(entry, navigation)}
    />
  )
}
