import {View} from 'react-native'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EDownloadStatus} from '#/downloads/download-status'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {
  PublicationActionDownloadedIcon,
  PublicationActionSelectionIcon,
  PublicationActionToDownloadIcon,
  PublicationActionToUpdateIcon,
} from './action-icons'
import {useShouldDownloadLatestVersion} from './download-status'
import {PublicationActionDownloadProgressBar} from './DownloadProgressBar'
import {cancelDownload, openPublication} from './open-publication'
import {noPointerEvents, childPointerEventsOnly} from './PressableCard'
import type {PublicationCardProps} from './publication-card.types'
import {Label} from './ThumbCoverLabel'

interface Props extends Pick<PublicationCardProps, 'publication' | 'cardType' | 'selectMode' | 'selected' | 'onSelected'> {
  id: PublicationIdentifier
  status: EDownloadStatus
  isTransparentOverlay: boolean
}

/** The card's text and status icon. During a download, a progress bar replaces both. */
export function Labels(props: Props) {
  const {publication, cardType, id, status, isTransparentOverlay} = props
  const styles = useStyles()
  const tokens = useTokens()
  const isDownloading = status === EDownloadStatus.downloading
  return (
    <View style={styles.row}>
      {isDownloading && (
        <View style={styles.progress}>
          <PublicationActionDownloadProgressBar
            publication={publication}
            color={isTransparentOverlay ? tokens.ColorIconFillLight : tokens.ColorPublicationCardDownloadProgressFill}
            onPress={() => cancelDownload(id)}
          />
        </View>
      )}
      <View style={[styles.lines, isDownloading && styles.hidden]}>
        <Label publication={publication} cardType={cardType} isTransparentOverlay={isTransparentOverlay} />
      </View>
      <View style={styles.action}>
        {!isDownloading && (
          <StatusAction {...props} color={isTransparentOverlay ? tokens.ColorIconFillLight : tokens.ColorIconFillDefault} />
        )}
      </View>
    </View>
  )
}

function StatusAction({
  publication,
  id,
  status,
  isTransparentOverlay,
  selectMode,
  selected,
  onSelected,
  color,
}: Props & {color: string}) {
  const {shouldDownloadLatestVersion} = useShouldDownloadLatestVersion(id)
  const isDownloaded = status === EDownloadStatus.downloaded
  if (selectMode) {
    if (!isDownloaded) return null
    // On other cards, the selection icon has a colour of its own.
    const selectionColor = isTransparentOverlay ? color : undefined
    return (
      <PublicationActionSelectionIcon
        publication={publication}
        selected={selected}
        color={selectionColor}
        onPress={() => onSelected?.(publication)}
      />
    )
  }
  if (!isDownloaded)
    return (
      <PublicationActionToDownloadIcon publication={publication} color={color} onPress={() => openPublication(publication)} />
    )
  // Without `onPress`, the icons aren't buttons: a press reaches the card, which opens the edition or offers the update.
  return shouldDownloadLatestVersion ? (
    <PublicationActionToUpdateIcon publication={publication} color={color} />
  ) : (
    <PublicationActionDownloadedIcon color={color} />
  )
}

const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  row: {
    ...childPointerEventsOnly,
    flexDirection: 'row',
    alignItems: 'center',
    gap: margins.xxs,
    minHeight: componentSettings.contentPackage.actionIconSize,
    marginVertical: tokens.SizePublicationCardSlidersLabelMarginVertical,
  },
  progress: {
    ...childPointerEventsOnly,
    position: 'absolute',
    zIndex: 1,
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    justifyContent: 'center',
  },
  lines: {...noPointerEvents, flex: 1},
  action: {
    ...childPointerEventsOnly,
    minWidth: componentSettings.contentPackage.actionIconSize,
    minHeight: componentSettings.contentPackage.actionIconSize,
    alignItems: 'center',
    justifyContent: 'center',
  },
  /**
   * Makes the labels invisible while the progress bar is displayed. They still take up space, so that the row keeps its height.
   */
  hidden: {...noPointerEvents, opacity: 0},
}))
