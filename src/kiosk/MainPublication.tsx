import {memo} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EContentPackageStatus} from '#/catalogue/publication-words'
import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {formatPublicationDate} from '#/kiosk/cards/card-dates'
import {useDownloadStatus, usePublicationId, useShouldDownloadLatestVersion} from '#/kiosk/cards/download-status'
import {pressesToOpen} from '#/kiosk/cards/open-publication'
import {letsPressesThrough, onlyControlsTakePresses, PressableCard} from '#/kiosk/cards/PressableCard'
import {Thumb} from '#/kiosk/cards/Thumb'
import {useThumbnailSource} from '#/kiosk/cards/use-thumbnail-source'
import {useIsInTabNavigator} from '#/ui/navigation/tab-navigator-context'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowFact} from '#/ui/use-window-fact'

import {getMainPubThumbDimensions} from './main-publication-size'
import {MainPublicationAction} from './MainPublicationAction'

const {aspectRatio} = config.publicationCard

/** Minimum width. Keeps the title and its button readable in a low window. */
const SMALLEST_COVER = 160

function useCoverWidth() {
  const {margins, x} = useTheme()
  const {bottom} = useSafeAreaInsets()
  const barHeight = x.bottomMenuBar.height
  const bottomOffset = bottom + (useIsInTabNavigator() ? barHeight : 0)
  return useWindowFact(() =>
    Math.max(SMALLEST_COVER, getMainPubThumbDimensions(aspectRatio, margins, barHeight, bottomOffset).width),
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
      {...pressesToOpen(publication)}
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
      <View style={[styles.frame, {width}]}>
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

const useStyles = makeStyles(({tokens, margins, lineHeights, weights, x}) => ({
  card: {borderWidth: 1, borderColor: 'transparent', marginHorizontal: 2, alignItems: 'stretch'},
  header: {
    ...onlyControlsTakePresses,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    marginBottom: margins.m,
  },
  titles: {...letsPressesThrough, flex: 1},
  title: {
    maxWidth: '80%',
    fontSize: x.publicationCard.mainPubTitle.fontSize,
    lineHeight: lineHeights.l,
    fontWeight: weights.bold,
    color: tokens.ColorTextHeading,
  },
  subtitle: {maxWidth: '80%'},
  action: {...onlyControlsTakePresses, marginLeft: margins.xxs},
  frame: {
    ...letsPressesThrough,
    padding: margins.xs,
    borderWidth: 1,
    borderColor: tokens.ColorThumbMainBorder,
    backgroundColor: tokens.ColorBackgroundLayer1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    ...getShadow(x.shadows.large),
  },
}))
