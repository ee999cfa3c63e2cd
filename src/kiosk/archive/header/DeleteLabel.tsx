/*
 * Switches the archive's delete mode on and off from the header. The mode lives in the archive
 * store, so the button follows the store rather than local state. Each press changes the mode
 * first and then reports its own analytics event.
 */
import {useSelector} from 'react-redux'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectFullyDownloadedPublicationCount} from '#/downloads/state/publication-selectors'
import {t} from '#/i18n/translate'
import {setDeleteMode, useArchiveStore} from '#/kiosk/archive/archive-store'
import {ArchiveEditIcon} from '#/ui/icons/icons'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

function enterDeleteMode() {
  setDeleteMode(true)
  reportEvent(EAnalyticsEvent.CLICKED_DELETE_ARCHIVE)
}

function leaveDeleteMode() {
  setDeleteMode(false)
  reportEvent(EAnalyticsEvent.CLICKED_CANCEL_ARCHIVE)
}

/** A button that enters or leaves the delete mode, in which the user selects editions to delete. */
export function DeleteLabel() {
  const deleteMode = useArchiveStore(state => state.deleteMode)
  const isDisabled = useSelector(selectFullyDownloadedPublicationCount) === 0
  // This comes before `isDisabled` is used, so the user can still cancel if the count drops to 0
  // while the delete mode is on.
  if (deleteMode) return <HeaderButton label={t('archive.nav.buttons.delete.cancel')} onPress={leaveDeleteMode} />
  return (
    <HeaderButton
      label={t('archive.nav.buttons.delete.label')}
      showLabelOnlyOnLargeScreens
      icon={<ArchiveEditIcon disabled={isDisabled} />}
      disabled={isDisabled}
      onPress={enterDeleteMode}
    />
  )
}
