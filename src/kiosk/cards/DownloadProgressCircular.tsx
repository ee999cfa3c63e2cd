import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {View} from 'react-native'
import {useSelector} from 'react-redux'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {WithDownloads} from '#/downloads/download.types'
import {selectDownloadPublicationProgressFraction} from '#/downloads/state/publication-selectors'
import {t} from '#/i18n/translate'
import {useTheme} from '#/ui/theme/theme-context'
import {IndeterminateCircleProgress, PieProgress} from '#/ui/widgets/circle-progress'

import {PublicationActionEmptyIcon, PublicationActionIcon} from './action-icons'

interface Props {
  publicationId: PublicationIdentifier
  onPress: () => void
}

/** The second tap of a double tap on "Download" lands here. */
const DOUBLE_TAP = 400

export const useProgressFraction = (id: PublicationIdentifier) =>
  useSelector((state: WithDownloads) => selectDownloadPublicationProgressFraction(state, id))

/** How far the download is, with a mark to stop it. Follows the download only while its screen is seen. */
export default function PublicationActionDownloadProgressCircular(props: Props) {
  return useIsFocused() ? <Progress {...props} /> : <PublicationActionEmptyIcon />
}

function Progress({publicationId, onPress}: Props) {
  const fraction = useProgressFraction(publicationId)
  const [shownAt] = useState(Date.now)
  const cancel = () => {
    if (Date.now() - shownAt > DOUBLE_TAP) onPress()
  }
  return (
    <PublicationActionIcon onPress={cancel} aria-label={t('captions.cancelDownload')}>
      {fraction > 0 ? (
        <PieProgress progress={fraction}>
          <Cancel />
        </PieProgress>
      ) : (
        <IndeterminateCircleProgress>
          <Cancel />
        </IndeterminateCircleProgress>
      )}
    </PublicationActionIcon>
  )
}

/** The stop mark. */
function Cancel() {
  const {x, tokens} = useTheme()
  const size = x.contentPackage.downloadIconSize / 4
  return <View style={{width: size, height: size, backgroundColor: tokens.ColorDownloadindicatorBackgroundcolor}} />
}
