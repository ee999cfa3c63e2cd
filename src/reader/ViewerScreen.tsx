import {useNavigation, useRoute} from '@react-navigation/native'
import {useSelector} from 'react-redux'

import {useInterstitials} from '#/advertising/interstitials/use-interstitials'
import {AnalyticsBaseManager} from '#/analytics/hub'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectRenewedPart} from '#/downloads/state/publication-selectors'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {lazyScreen} from '#/ui/navigation/lazy-screen'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'
import {useTokens} from '#/ui/theme/theme-context'
import {useFolviaLastPageInterstitial} from '#/web-content/leaflets/use-last-page'

import {ReportOpenNewsPaperWrapper} from './edition/ReportOpenNewsPaperWrapper'
import {useOpeningEvents} from './edition/use-opening-events'
import {usePublicationPageTimeTracking} from './edition/use-page-times'
import {useAvailablePublicationData} from './edition/use-publication-data'
import {useEnableInEditionNavigation, usePublishEdition} from './edition/use-published-view'
import {type StartPageParams, useStartPage} from './edition/use-start-page'
import {ViewerHeader} from './header/ViewerHeader'
import {ReplicaPageReader} from './replica/ReplicaPageReader'

interface Params extends StartPageParams {
  publicationIdentifier?: PublicationIdentifier
}

const NextGenViewer = lazyScreen(() => import('./web-edition/NextGenViewer'))

/** Displays an edition. The `key` remounts the viewer if the route changes to another edition. */
export default function ViewerScreen() {
  const {publicationIdentifier: id, ...params} = (useRoute().params ?? {}) as Params
  if (!id) return null
  return <Viewer key={id.publicationId} id={id} params={params} />
}

function Viewer({id, params}: {id: PublicationIdentifier; params: StartPageParams}) {
  const tokens = useTokens()
  const navigation = useNavigation()
  const {startPage, turnToPage} = useStartPage(params)
  const {trackPages} = usePublicationPageTimeTracking(id, AnalyticsBaseManager)
  const renewedPart = useSelector(selectRenewedPart(id))
  const edition = useAvailablePublicationData(id, renewedPart)
  useEnableInEditionNavigation(id, edition?.manifest)
  usePublishEdition(edition?.manifest, startPage.pageIndex, turnToPage)
  useOpeningEvents(id, startPage.pageIndex)
  const hasWebPages = edition?.manifest.isNextGen || edition?.manifest.isHtmlBundle
  useHardwareBack(() => {
    // The viewer for web pages handles the back button itself, because it may return to an earlier page.
    if (hasWebPages) return false
    navigation.goBack()
    return true
  })
  const advertisements = useInterstitials(id)
  const leaflets = useFolviaLastPageInterstitial(id, edition?.manifest.totalPages)
  const interstitials = leaflets ? [...advertisements, leaflets] : advertisements
  const viewerProps = {
    publicationIdentifier: id,
    startPage,
    onUpdateStartPage: turnToPage,
    onTrackPages: trackPages,
    interstitials,
  }

  return (
    <FlexViewWithBackground backgroundColor={tokens.ColorReaderBackgroundcolor}>
      <ViewerHeader publicationIdentifier={id} manifest={edition?.manifest} />
      {edition && (
        <ReportOpenNewsPaperWrapper publicationIdentifier={id}>
          {hasWebPages ? (
            <NextGenViewer {...viewerProps} manifest={edition.manifest} />
          ) : (
            <ReplicaPageReader
              {...viewerProps}
              manifest={edition.manifest}
              publicationCoordinates={edition.coordinates}
              publicationMetadata={edition.metadata}
            />
          )}
        </ReportOpenNewsPaperWrapper>
      )}
    </FlexViewWithBackground>
  )
}
