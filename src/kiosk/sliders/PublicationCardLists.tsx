import {useEffect} from 'react'
import {useSelector} from 'react-redux'

import {isFolviaSlider} from '#/core/config/kiosk-enums'
import {FileLog} from '#/core/file-log/file-log'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {setCurrentActiveTabIndex} from '#/kiosk/archive/archive-store'
import {lazyComponent} from '#/ui/navigation/lazy-component'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'
import {isFolviaConfigured} from '#/web-content/leaflets/leaflet-settings'

import {PublicationCardList} from './PublicationCardList'
import {enrichPublicationData} from './slider-publications'
import {type KioskSliderSelection, selectKioskSliderPublications} from './slider-selections'
import {sliderVisibleWidth} from './slider-width'

const FolviaWidget = lazyComponent(() => import('./FolviaWidget'))

function openArchive(tabIndex?: number) {
  if (tabIndex === undefined) return
  setCurrentActiveTabIndex(tabIndex)
  navigate(EAppRouteName.ARCHIVE, {})
}

/** All carousels of the kiosk. */
export function PublicationCardLists() {
  const selections = useSelector(selectKioskSliderPublications)
  useEffect(() => {
    const counts = selections.map(({publications}) => publications?.length)
    FileLog.log(`[KIOSK] rendered with sliders containing ${counts.join(',')} publications`)
  }, [selections])
  return selections.map((selection, index) => <Slider key={index} {...selection} />)
}

/** One carousel, or the Folvia widget: a web page with advertising leaflets. */
function Slider({sliderConfig, publications, title, showSeeAll, archiveTabToNavigateTo}: KioskSliderSelection) {
  const theme = useTheme()
  const visibleWidth = useWindowValue(() => sliderVisibleWidth(theme))
  if (isFolviaSlider(sliderConfig))
    return isFolviaConfigured(sliderConfig.folviaConfig) && <FolviaWidget sliderConfig={sliderConfig} />
  if (!publications?.length) return null
  // Analytics events about an edition contain the carousel's title and the position in it.
  const enrichedPublications = enrichPublicationData(publications, title)
  return (
    <PublicationCardList
      sliderConfig={sliderConfig}
      sliderVisibleWidth={visibleWidth}
      publications={enrichedPublications}
      title={title}
      showSeeAll={showSeeAll}
      onNavigationPress={() => openArchive(archiveTabToNavigateTo)}
    />
  )
}
