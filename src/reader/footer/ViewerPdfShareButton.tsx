import {useRef} from 'react'

import {openNativePdfSharingDialog} from '#/articles/sharing/share-pages'
import {createSharingMessage} from '#/articles/sharing/sharing-message'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {selectNow} from '#/downloads/state/select-now'
import {t} from '#/i18n/translate'
import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import type {HeaderItemProps} from '#/reader/header/item.types'
import {ShareIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {getDisplayedPages, getSharedFiles} from './displayed-pages'

/** The field names and the empty texts belong to the fixed format of this log entry. */
function logSharingError(files: ReturnType<typeof getSharedFiles>, error: unknown) {
  const openNativeSharingDialogCalledWith = {files, title: '', message: '', origin: 'Replica'}
  FileLog.error('Error while sharing', {openNativeSharingDialogCalledWith}, error)
}

/** Shares the pages on screen as PDF files. */
export function ViewerPdfShareButton({manifest, publicationIdentifier}: HeaderItemProps) {
  const tokens = useTokens()
  const pages = getDisplayedPages(manifest, usePagesInView())
  const isSharing = useRef(false)

  const share = async () => {
    if (isSharing.current) return
    isSharing.current = true
    const publicationMetadata = selectNow(selectPublication(publicationIdentifier))
    reportEvent(EAnalyticsEvent.CLICKED_PDF_SHARING, {publicationIdentifier, publicationMetadata})
    const files = getSharedFiles(manifest, pages)
    try {
      const {subject, message} = createSharingMessage({type: 'pdf', manifest, pageCategory: pages[0]?.pageCategory})
      await openNativePdfSharingDialog(files, subject, message)
    } catch (error) {
      logSharingError(files, error)
    }
    isSharing.current = false
  }
  return (
    <HeaderButton
      icon={<ShareIcon color={tokens.ColorHeaderIconFill} />}
      aria-label={t('viewer.nav.buttons.replicaShare.aLabel')}
      onPress={() => void share()}
    />
  )
}
