import {useSelector} from 'react-redux'

import type {Interstitial} from '#/advertising/interstitials/interstitial.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {config} from '#/core/config/config'
import {lazyComponent} from '#/ui/navigation/lazy-component'

import {getFolviaLastPageConfig} from './leaflet-settings'
import {trackFolviaLastPageViewed} from './last-page-viewed'
import {useFolviaUrl} from './use-folvia-widget'

const FolviaLastPage = lazyComponent(() => import('./FolviaLastPage'))

const FOLVIA_LAST_PAGE_INTERSTITIAL_ID = 'folvia-last-page'

/** Returns the leaflets to display after an edition's last page, if they are configured. */
export function useFolviaLastPageInterstitial(id: PublicationIdentifier, totalPages?: number): Interstitial | undefined {
  const titleNumber = useSelector(
    (state: WithPublicationLists) => selectPublication(id)(state)?.publicationTitlePosition as number | undefined,
  )
  const folviaConfig = getFolviaLastPageConfig(config.reader.folviaLastPage, titleNumber)
  const url = useFolviaUrl(folviaConfig)
  if (!folviaConfig || !totalPages) return undefined
  return {
    id: FOLVIA_LAST_PAGE_INTERSTITIAL_ID,
    kind: 'folviaLastPage',
    positionIndex: totalPages,
    view: <FolviaLastPage folviaConfig={folviaConfig} />,
    onSeen: () => trackFolviaLastPageViewed(url, id),
  }
}
