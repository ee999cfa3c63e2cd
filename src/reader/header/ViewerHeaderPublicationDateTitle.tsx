import {View} from 'react-native'

import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import {makeStyles} from '#/ui/theme/make-styles'

import {describeDate} from './edition-date'
import {DateText, HeaderSeparator} from './header-texts'
import type {HeaderItemProps} from './item.types'

export function ViewerHeaderPublicationDateTitle({manifest, onlyFirstPage, separatorPosition: side}: HeaderItemProps) {
  const styles = useStyles()
  const [first] = usePagesInView() ?? []
  if (first === undefined || (onlyFirstPage && first !== 0)) return null
  return (
    <View style={styles.row}>
      {(side === 'left' || side === 'both') && <HeaderSeparator />}
      <DateText bold={onlyFirstPage} style={styles.date}>
        {describeDate(manifest.publicationDateTimezoneAgnostic)}
      </DateText>
      {(side === 'right' || side === 'both') && <HeaderSeparator />}
    </View>
  )
}

const useStyles = makeStyles(({margins}) => ({
  row: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
  date: {marginHorizontal: margins.m},
}))
