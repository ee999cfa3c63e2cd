import {EDownloadStatus} from '#/downloads/download-status'

import {pressesToOpen} from './open-publication'
import type {PublicationCardProps} from './publication-card.types'

type Selection = Pick<PublicationCardProps, 'publication' | 'selectMode' | 'onSelected'>

/** What a press on the whole card does: where editions are selected for removal, only those on the device take part. */
export const getCardPress = ({publication, selectMode, onSelected}: Selection, status: EDownloadStatus) => ({
  isDisabled: Boolean(selectMode) && (status !== EDownloadStatus.downloaded || !onSelected),
  ...(selectMode && onSelected ? {onPress: () => onSelected(publication)} : pressesToOpen(publication)),
})
