import {View} from 'react-native'

import {isDeviceLargeScreen, isTablet} from '#/core/device/device-info'
import {getAssetPath} from '#/core/file-system/app-paths'
import {PackagedImage} from '#/ui/PackagedImage'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import {FullScreenModal, type FullScreenModalProps} from './FullScreenModal'

type Props = Omit<FullScreenModalProps, 'children'> & {
  /** File name of a bundled image. */
  imgPath?: string
  title?: string
  description?: string
  imageMaxHeight?: {tablet: number; phone: number}
}

/** A full-screen modal that introduces a feature with an image, a title and a description. */
export function DiscoveryModal({
  imgPath,
  title,
  description,
  imageMaxHeight = {tablet: 200, phone: 150},
  analytics,
  ...modal
}: Props) {
  const styles = useStyles()
  const hasText = !!(title || description)
  const maxHeight = isDeviceLargeScreen() ? imageMaxHeight.tablet : imageMaxHeight.phone
  return (
    <FullScreenModal {...modal} analytics={analytics && {...analytics, title}} aria-label={title}>
      <View style={styles.body}>
        {imgPath && (
          <PackagedImage
            path={getAssetPath(imgPath)}
            resizeMode="contain"
            style={[styles.image, hasText && [styles.imageAboveText, {maxHeight}]]}
          />
        )}
        <DefaultText role="heading" text={title} style={[styles.title, !!description && styles.titleAboveText]} />
        <DefaultText text={description} numberOfLines={8} ellipsizeMode="tail" style={styles.description} />
      </View>
    </FullScreenModal>
  )
}

const useStyles = makeStyles(({tokens, margins, weights}) => ({
  body: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    ...(isTablet() ? {paddingVertical: margins.xxl, paddingHorizontal: '15%'} : {padding: margins.m}),
  },
  image: {width: '100%', flexShrink: 1, height: '100%'},
  imageAboveText: {marginBottom: 2 * (isTablet() ? margins.xl : margins.m)},
  title: {
    textAlign: 'center',
    fontFamily: tokens.TextDiscoveryTitleFontFamily,
    fontStyle: tokens.TextDiscoveryTitleFontStyle,
    fontWeight: weights.bold,
    fontSize: isTablet() ? tokens.SizeDiscoveryTitleFontSizeTablet : tokens.SizeDiscoveryTitleFontSizePhone,
    lineHeight: isTablet() ? tokens.SizeDiscoveryTitleLineHeightTablet : tokens.SizeDiscoveryTitleLineHeightPhone,
  },
  titleAboveText: {marginBottom: isTablet() ? margins.xl : margins.m},
  description: {
    textAlign: 'center',
    fontFamily: tokens.TextDiscoveryDescriptionFontFamily,
    fontStyle: tokens.TextDiscoveryDescriptionFontStyle,
    fontSize: tokens.SizeDiscoveryDescriptionFontSize,
    lineHeight: tokens.SizeDiscoveryDescriptionLineHeight,
  },
}))
