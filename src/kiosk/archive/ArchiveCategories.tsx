import type {ArchiveCategory} from '#/catalogue/publication-lists/archive-selectors'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {HeaderWrapWithBottomSeparator} from '#/ui/layout/wraps'
import {HorizontalSwiper} from '#/ui/swiper/HorizontalSwiper'

import {getArchiveCategoryIndexFromArchiveTabIndex} from './archive-tabs'
import {showCategory} from './tab-selection'

interface Props {
  categories: ArchiveCategory[]
  tabIndex: number
}

/**
 * The tabs of the archive. Only tabs with editions are displayed: `categories`. `tabIndex` is the index of the selected tab among
 * all tabs.
 */
export function ArchiveCategories({categories, tabIndex}: Props) {
  const handleSelect = (_label: string, categoryIndex: number) => {
    const category = categories[categoryIndex]
    if (!category) return
    showCategory(category)
    reportEvent(EAnalyticsEvent.CLICKED_ARCHIVE_CATEGORY, {
      // Despite its name, this parameter is the position among the displayed tabs.
      archiveTabIndex: categoryIndex,
      archiveCategoryName: category.name,
      archiveCategoryKey: category.key,
    })
  }
  return (
    <HeaderWrapWithBottomSeparator>
      {categories.length > 0 && (
        <HorizontalSwiper
          center
          data={categories.map(({name}) => name)}
          activeIndex={getArchiveCategoryIndexFromArchiveTabIndex(categories, tabIndex)}
          onSelect={handleSelect}
          renderType={config.archive.categorySliderType}
          hasHorizontalPadding={config.archive.sliderHorizontalPadding}
          initialNumToRender={categories.length}
        />
      )}
    </HeaderWrapWithBottomSeparator>
  )
}
