import {StyleSheet, View} from 'react-native'

import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import {ClientLogoReader, ClientLogoSunday} from '#/ui/icons/logos'

import {isSunday} from './edition-date'
import {HeaderSeparator} from './header-texts'
import type {HeaderItemProps} from './item.types'

/** The newspaper's logo. Hidden on the first page, where the printed page shows it already. */
export function ViewerHeaderClientLogoReader({manifest}: HeaderItemProps) {
  const [firstPageIndex] = usePagesInView() ?? []
  // Undefined until a page is displayed, and 0 on the first page.
  if (!firstPageIndex) return null
  return (
    <View style={styles.row}>
      <HeaderSeparator />
      <HeaderClientLogoReader isSunday={isSunday(manifest.publicationDateTimezoneAgnostic)} />
    </View>
  )
}

function HeaderClientLogoReader({isSunday}: {isSunday: boolean}) {
  const Logo = isSunday ? ClientLogoSunday : ClientLogoReader
  return (
    <View style={styles.logo}>
      <Logo leftAligned />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', flex: 1},
  logo: {flex: 1, height: 20, marginLeft: 16},
})
