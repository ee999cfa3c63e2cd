import {View} from 'react-native'

import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import {makeStyles} from '#/ui/theme/make-styles'

import {formatEditionDate} from './edition-date'
import {DateText, HeaderSeparator} from './header-texts'
import type {HeaderItemProps} from './item.types'

export function ViewerHeaderPublicationDateTitle({manifest, onlyFirstPage, separatorPosition}: HeaderItemProps) {
  const styles = useStyles()
  const [firstPageIndex] = usePagesInView() ?? []
  if (firstPageIndex === undefined || (onlyFirstPage && firstPageIndex !== 0)) return null
  return (
    <View style={styles.row}>
      {(separatorPosition === 'left' || separatorPosition === 'both') && <HeaderSeparator />}
      <DateText bold={onlyFirstPage} style={styles.date}>
        {formatEditionDate(manifest.publicationDateTimezoneAgnostic)}
      </DateText>
      {(separatorPosition === 'right' || separatorPosition === 'both') && <HeaderSeparator />}
    </View>
  )
}

const useStyles = makeStyles(({margins}) => ({
  row: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
  date: {marginHorizontal: margins.m},
}))
