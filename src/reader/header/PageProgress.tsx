import {View} from 'react-native'

import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {t} from '#/i18n/translate'
import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import {useViewerStore} from '#/reader/edition/viewer-store'
import {makeStyles} from '#/ui/theme/make-styles'

import {formatEditionDate} from './edition-date'
import {DateText, LocationPage as ProgressText, ProgressSection, ProgressSeparator} from './header-texts'
import type {HeaderItemProps} from './item.types'

/** Shows the section and the page numbers. On phones, the first page shows the date instead. */
export function ViewerHeaderPageProgressTitle({manifest}: HeaderItemProps) {
  const styles = useStyles()
  const total = useViewerStore(({totalNbPages}) => totalNbPages)
  const [firstPageIndex, ...otherPageIndices] = usePagesInView() ?? []
  // On the first page, tablets show the date in another header item.
  const isDateShownElsewhere = isTablet() && firstPageIndex === 0
  if (firstPageIndex === undefined || total === undefined || isDateShownElsewhere) return null

  const {showInPageProgress} = config.reader.categorySections
  const category = showInPageProgress ? manifest.pagesToTurn[firstPageIndex]?.pageCategory?.trim() : undefined
  return (
    <View style={styles.wrap}>
      {firstPageIndex === 0 ? (
        <DateText bold>{formatEditionDate(manifest.publicationDateTimezoneAgnostic)}</DateText>
      ) : (
        <CategoryPageProgress category={category} pageIndices={[firstPageIndex, ...otherPageIndices]} total={total} />
      )}
    </View>
  )
}

interface PageProgressProps {
  category?: string
  pageIndices: number[]
  total: number
}

export function CategoryPageProgress({category, pageIndices, total}: PageProgressProps) {
  const styles = useStyles()
  const [first, second] = pageIndices.map(index => Math.min(index + 1, total))
  const location = second
    ? t('viewer.nav.title.dualPage', {leftPageNb: first, rightPageNb: second, numberOfPages: total})
    : t('viewer.nav.title.singlePage', {currentPageNumber: first, numberOfPages: total})
  return (
    <View style={styles.row}>
      {!!category && <ProgressSection>{category}</ProgressSection>}
      {!!category && <ProgressSeparator />}
      <ProgressText>{location}</ProgressText>
    </View>
  )
}

const useStyles = makeStyles(({margins}, componentSettings) => ({
  wrap: {
    flexDirection: 'row',
    flexShrink: 1,
    justifyContent: 'center',
    // The margin that the header's font needs on this device.
    marginTop: componentSettings.margins.compensateNavigationFontReader,
    marginHorizontal: margins.m,
  },
  row: {flexDirection: 'row', flexShrink: 1, alignItems: 'center', justifyContent: 'center'},
}))
