import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EDownloadStatus} from '#/downloads/download-status'
import {
  PublicationActionEmptyIcon,
  PublicationActionToDownloadIcon,
  PublicationActionToUpdateIcon,
} from '#/kiosk/cards/action-icons'
import PublicationActionDownloadProgressCircular from '#/kiosk/cards/DownloadProgressCircular'
import {cancelDownload, openPublication} from '#/kiosk/cards/open-publication'
import {useTokens} from '#/ui/theme/theme-context'

interface Props {
  publication: PublicationRecord
  id: PublicationIdentifier
  status: EDownloadStatus
  isOutdated: boolean
}

/**
 * The button on the large card: downloads or updates the edition and opens it, or cancels its download. No icon is displayed if
 * the latest version is on the device.
 */
export function MainPublicationAction({publication, id, status, isOutdated}: Props) {
  const {ColorPublicationCardDownloadIcon: color} = useTokens()
  const downloadAndOpen = () => openPublication(publication)
  if (status === EDownloadStatus.downloading) {
    return <PublicationActionDownloadProgressCircular publication={publication} onPress={() => cancelDownload(id)} />
  }
  if (status === EDownloadStatus.notDownloaded)
    return <PublicationActionToDownloadIcon publication={publication} color={color} onPress={downloadAndOpen} />
  return isOutdated ? (
    <PublicationActionToUpdateIcon publication={publication} color={color} onPress={downloadAndOpen} />
  ) : (
    <PublicationActionEmptyIcon />
  )
}
