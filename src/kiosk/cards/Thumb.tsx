import {memo} from 'react'
import {Image, View} from 'react-native'

import {t} from '#/i18n/translate'
import {ScalableImage} from '#/ui/images/ScalableImage'
import {DefaultText} from '#/ui/text/DefaultText'
import {appendOpacityHexCodeToColor} from '#/ui/theme/alpha'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

import {ThumbnailImage} from './ThumbnailImage'

const thumbContainerBorderWidth = 1

const TRANSPARENT_IMAGE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNkYAAAAAYAAjCB0C8AAAAASUVORK5CYII='

interface Props {
  source?: {uri?: string}
  width: number
  /** Aspect ratio (width / height) of the space for the image. */
  aspectRatio: number
  /** Height of the box around the image. Defaults to the height of the image. */
  containerHeight?: number
  /** If false, the box around the image has exactly the given `aspectRatio`. Otherwise it adapts to the image. */
  scalable?: boolean
  thumbnailObjectFit?: 'contain' | 'cover'
  hasBorder?: boolean
  preview?: boolean
  isUpdate?: boolean
  /** True for the kiosk's large card, which has larger banners. */
  isMain?: boolean
  /** Position of the card's labels. The "update" banner is at the same edge of the cover. */
  labelsPosition?: 'top' | 'bottom'
}

/**
 * The cover of an edition. A banner across the cover marks previews and available updates. The box around a `ScalableImage` has
 * the size of the image, the box around a `ThumbnailImage` always has the given `aspectRatio`.
 */
export const Thumb = memo(function Thumb({
  source,
  width,
  aspectRatio,
  containerHeight,
  scalable: isBoxSizedToImage = true,
  thumbnailObjectFit = 'contain',
  hasBorder = true,
  preview,
  isUpdate,
  isMain = false,
  labelsPosition = 'bottom',
}: Props) {
  const styles = useStyles()
  const height = width / aspectRatio
  const borders = hasBorder ? 2 * thumbContainerBorderWidth : 0
  const maxSize = {maxWidth: width - borders, maxHeight: height - borders}
  const imageProps = {width, objectFit: thumbnailObjectFit, style: maxSize}
  return (
    <View style={[styles.container, {width, height: containerHeight}]}>
      <View style={hasBorder && styles.border}>
        {!source?.uri ? (
          <Image source={{uri: TRANSPARENT_IMAGE}} style={{width: maxSize.maxWidth, height: maxSize.maxHeight}} />
        ) : isBoxSizedToImage ? (
          <ScalableImage {...imageProps} source={source} height={height} />
        ) : (
          <ThumbnailImage {...imageProps} source={source} aspectRatio={aspectRatio} />
        )}
      </View>
      {isUpdate && <UpdateBanner isMain={isMain} edge={isMain ? 'top' : labelsPosition} />}
      {preview && !isUpdate && <PreviewBanner isMain={isMain} />}
    </View>
  )
})

function PreviewBanner({isMain}: {isMain: boolean}) {
  const {margins} = useTheme()
  const styles = useStyles()
  // On the large card, banners also cover the padding of the frame around the cover.
  const offset = isMain ? -margins.xs : 0
  return (
    <View style={[styles.banner, styles.preview, {top: offset, left: offset, right: offset}]}>
      <DefaultText text={t('kiosk.previewMode')} numberOfLines={1} style={styles.previewText} />
    </View>
  )
}

function UpdateBanner({isMain, edge}: {isMain: boolean; edge: 'top' | 'bottom'}) {
  const {margins} = useTheme()
  const styles = useStyles()
  // On the large card, the banner is wider than the frame around the cover, which clips it.
  const position = isMain
    ? {top: -margins.xs, left: -margins.xxl, right: -margins.xxl, height: margins.xl}
    : {[edge]: 0, left: 0, right: 0, height: margins.l}
  return (
    <View style={[styles.banner, styles.update, position]}>
      <DefaultText text={t('kiosk.isUpdate')} numberOfLines={1} style={isMain ? styles.mainUpdateText : styles.updateText} />
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes}) => ({
  container: {alignItems: 'center'},
  border: {borderWidth: thumbContainerBorderWidth, borderColor: tokens.ColorThumbSliderBorder},
  banner: {position: 'absolute', alignItems: 'center', justifyContent: 'center'},
  preview: {height: margins.xl, backgroundColor: '#f0ad4e85'},
  previewText: {color: 'rgba(0, 0, 0, 0.85)', textAlign: 'center'},
  update: {
    backgroundColor: appendOpacityHexCodeToColor(tokens.ColorEditionupdateindicatorBackgroundcolor, tokens.Opacity80),
  },
  updateText: {fontSize: fontSizes.xs, color: tokens.ColorCardTitleTextDefault},
  mainUpdateText: {fontSize: fontSizes.m, color: tokens.ColorCardTitleTextDefault},
}))
