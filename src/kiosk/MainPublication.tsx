import {memo} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EContentPackageStatus} from '#/catalogue/publication-enums'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {formatPublicationDate} from '#/kiosk/cards/card-dates'
import {useDownloadStatus, usePublicationId, useShouldDownloadLatestVersion} from '#/kiosk/cards/download-status'
import {getOpenHandlers} from '#/kiosk/cards/open-publication'
import {noPointerEvents, childPointerEventsOnly, PressableCard} from '#/kiosk/cards/PressableCard'
import {Thumb} from '#/kiosk/cards/Thumb'
import {useThumbnailSource} from '#/kiosk/cards/use-thumbnail-source'
import {useIsInTabNavigator} from '#/ui/navigation/tab-navigator-context'
import {DefaultText} from '#/ui/text/DefaultText'
import {highContrastBorder} from '#/ui/theme/high-contrast-border'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

import {getMainPubThumbDimensions} from './main-publication-size'
import {MainPublicationAction} from './MainPublicationAction'

const {aspectRatio} = config.publicationCard

/**
 * Minimum width of the cover. The title and the button above it have the same width, and must stay readable if the window isn't
 * tall enough for a larger cover.
 */
const MIN_COVER_WIDTH = 160

function useCoverWidth() {
  const {margins} = useTheme()
  const componentSettings = useComponentSettings()
  const {bottom} = useSafeAreaInsets()
  const menuBarHeight = componentSettings.bottomMenuBar.height
  const hasMenuBar = useIsInTabNavigator()
  // Between the cover and the menu bar, there is free space that is as high as the menu bar.
  const freeSpaceBelow = bottom + (hasMenuBar ? menuBarHeight : 0)
  return useWindowValue(() =>
    Math.max(MIN_COVER_WIDTH, getMainPubThumbDimensions(aspectRatio, margins, menuBarHeight, freeSpaceBelow).width),
  )
}

const getSubtitle = (publication: PublicationRecord) =>
  config.kiosk.mainPublicationSubtitleContent === 'publicationName'
    ? publication.publicationName
    : formatPublicationDate(publication, config.dateFormatting.mainPublicationDateFormat)

/** The newest edition as a large card. */
export const MainPublication = memo(function MainPublication({publication}: {publication: PublicationRecord}) {
  const styles = useStyles()
  const {margins} = useTheme()
  const id = usePublicationId(publication)
  const status = useDownloadStatus(id)
  const {shouldDownloadLatestVersion} = useShouldDownloadLatestVersion(id)
  const source = useThumbnailSource(publication)
  const coverWidth = useCoverWidth()
  const width = coverWidth + 2 * margins.xs
  const subtitle = getSubtitle(publication)

  return (
    <PressableCard
      aria-label={`${t('kiosk.main.title')}, ${subtitle}`}
      testID="MainPublication-PublicationCard"
      {...getOpenHandlers(publication)}
      style={styles.card}
    >
      <View style={[styles.header, {width}]}>
        <View style={styles.titles}>
          <DefaultText role="heading" aria-level={2} text={t('kiosk.main.title')} style={styles.title} />
          <DefaultText aria-hidden type="titleMainCp" text={subtitle} style={styles.subtitle} />
        </View>
        <View style={styles.action}>
          <MainPublicationAction publication={publication} id={id} status={status} isOutdated={shouldDownloadLatestVersion} />
        </View>
      </View>
      <View style={[styles.coverFrame, {width}]}>
        <Thumb
          source={source}
          width={coverWidth}
          aspectRatio={aspectRatio}
          isMain
          labelsPosition="top"
          hasBorder={false}
          preview={publication.publishStatus === EContentPackageStatus.PREVIEW}
          isUpdate={shouldDownloadLatestVersion}
        />
      </View>
    </PressableCard>
  )
})

const useStyles = makeStyles(({tokens, margins, lineHeights, weights}, componentSettings) => ({
  card: {...highContrastBorder, marginHorizontal: 2, alignItems: 'stretch'},
  header: {
    ...childPointerEventsOnly,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    marginBottom: margins.m,
  },
  titles: {...noPointerEvents, flex: 1},
  title: {
    maxWidth: '80%',
    fontSize: componentSettings.publicationCard.mainPubTitle.fontSize,
    lineHeight: lineHeights.l,
    fontWeight: weights.bold,
    color: tokens.ColorTextHeading,
  },
  subtitle: {maxWidth: '80%'},
  action: {...childPointerEventsOnly, marginLeft: margins.xxs},
  coverFrame: {
    ...noPointerEvents,
    padding: margins.xs,
    borderWidth: 1,
    borderColor: tokens.ColorThumbMainBorder,
    backgroundColor: tokens.ColorBackgroundLayer1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    ...getShadow(componentSettings.shadows.large),
  },
}))
