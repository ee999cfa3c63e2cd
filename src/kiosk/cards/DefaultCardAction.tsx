/*
 * Picks the icon in a card's label row from the download status, the delete mode and whether the
 * edition is outdated. The order of the checks matters, because several of these can hold at once.
 */
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EDownloadStatus} from '#/downloads/download-status'

import {
  PublicationActionDownloadedIcon,
  PublicationActionEmptyIcon,
  PublicationActionSelectionIcon,
  PublicationActionToDownloadIcon,
  PublicationActionToUpdateIcon,
} from './action-icons'
import PublicationActionDownloadProgressCircular from './DownloadProgressCircular'
import {cancelDownload, openPublication} from './open-publication'
import type {PublicationCardProps} from './publication-card.types'

interface Props extends Pick<PublicationCardProps, 'publication' | 'selectMode' | 'selected' | 'onSelected'> {
  id: PublicationIdentifier
  status: EDownloadStatus
  isOutdated: boolean
}

/**
 * Shows whether the edition is on the device. Depending on its state, a press selects it, cancels its download, or downloads or
 * updates it and then opens it.
 */
export function DefaultCardAction({publication, id, status, isOutdated, selectMode, selected, onSelected}: Props) {
  const downloadAndOpen = () => openPublication(publication)
  // Checked before `selectMode`, so a running download keeps its progress and cancel action in the
  // delete mode too.
  if (status === EDownloadStatus.downloading) {
    return <PublicationActionDownloadProgressCircular publication={publication} onPress={() => cancelDownload(id)} />
  }
  // In the delete mode there is nothing to select here, so the icon gets no press handler.
  if (status === EDownloadStatus.notDownloaded) {
    return selectMode ? (
      <PublicationActionEmptyIcon />
    ) : (
      <PublicationActionToDownloadIcon publication={publication} onPress={downloadAndOpen} />
    )
  }
  // Comes before the check for updates, so an outdated edition can be selected for deletion
  // instead of being updated.
  if (selectMode)
    return (
      <PublicationActionSelectionIcon publication={publication} selected={selected} onPress={() => onSelected?.(publication)} />
    )
  return isOutdated ? (
    <PublicationActionToUpdateIcon publication={publication} onPress={downloadAndOpen} />
  ) : (
    <PublicationActionDownloadedIcon />
  )
}
