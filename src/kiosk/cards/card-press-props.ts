import {EDownloadStatus} from '#/downloads/download-status'

import {getOpenHandlers} from './open-publication'
import type {PublicationCardProps} from './publication-card.types'

type Selection = Pick<PublicationCardProps, 'publication' | 'selectMode' | 'onSelected'>

/** Returns the props for presses on a card. In the delete mode, only downloaded editions can be selected. */
export const getCardPressProps = ({publication, selectMode, onSelected}: Selection, status: EDownloadStatus) => ({
  isDisabled: Boolean(selectMode) && (status !== EDownloadStatus.downloaded || !onSelected),
  ...(selectMode && onSelected ? {onPress: () => onSelected(publication)} : getOpenHandlers(publication)),
})
