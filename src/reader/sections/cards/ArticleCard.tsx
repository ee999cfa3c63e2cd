import {memo, useState} from 'react'
import {type LayoutChangeEvent, View} from 'react-native'

import {toLoadableUrl} from '#/platform/files'
import {useNaturalSize} from '#/ui/images/natural-size'
import {Picture} from '#/ui/images/Picture'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'

import {BaseCard} from './BaseCard'
import type {PageCardProps} from './card.types'
import {SponsorRow} from './SponsorRow'
import {StoredImage} from './StoredImage'

type Source = {uri: string}
type Props = PageCardProps & {
  title: string
  superTitle?: string
  sponsorTitle?: string
  sponsorImgSrc?: Source
  author?: string
  authorImgSrc?: Source
  imgSrc?: Source
  standFirst?: string
  body?: string
}

/** The text type with the newspaper's main font. */
const MAIN_FONT = 'mainCpList'

/** A card with a preview of the page's article. */
export const ArticleCard = memo(function ArticleCard({title, superTitle, sponsorTitle, sponsorImgSrc, ...props}: Props) {
  const {author, authorImgSrc, imgSrc, standFirst, body, ...card} = props
  const styles = useStyles()
  const isSponsored = !!sponsorTitle || !!sponsorImgSrc
  return (
    <BaseCard {...card}>
      <View style={styles.card}>
        {isSponsored ? (
          <SponsorRow title={sponsorTitle} image={sponsorImgSrc} />
        ) : (
          <StyledText numberOfLines={1} style={styles.superTitle}>
            {superTitle}
          </StyledText>
        )}
        <StyledText numberOfLines={4} style={[styles.title, isSponsored && styles.sponsoredTitle]}>
          {title}
        </StyledText>
        {!!body && (
          <StyledText type={MAIN_FONT} numberOfLines={6} style={styles.body}>
            {body}
          </StyledText>
        )}
        {!!standFirst && (
          <StyledText type="reader" numberOfLines={6} style={styles.standFirst}>
            {standFirst}
          </StyledText>
        )}
        {imgSrc && <MainImage {...imgSrc} />}
        {/* `author` is only set together with the photo. */}
        {authorImgSrc && (
          <>
            <StyledText type="reader" style={styles.author}>
              {author}
            </StyledText>
            <StoredImage uri={authorImgSrc.uri} style={styles.authorImage} />
          </>
        )}
      </View>
    </BaseCard>
  )
})

/** Fills the free space of the card. The bottom of the image is cut off if it is too high, and its sides if it is too wide. */
function MainImage({uri}: Source) {
  const [width, setWidth] = useState<number>()
  const handleLayout = ({nativeEvent}: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)
  const source = {uri: toLoadableUrl(uri)}
  const size = useNaturalSize(source)
  return (
    <View style={{flex: 1, overflow: 'hidden'}} onLayout={handleLayout}>
      {size && width !== undefined && (
        <Picture
          source={source}
          resizeMode="cover"
          // Without `position`, phones would calculate `minHeight` from the height of the card, not of the view around the image.
          style={{position: 'absolute', width: '100%', height: (width * size.height) / size.width, minHeight: '100%'}}
        />
      )}
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}, componentSettings) => ({
  card: {flex: 1, backgroundColor: tokens.ColorBackgroundLayer1},
  superTitle: {
    marginTop: margins.m,
    marginHorizontal: margins.xs,
    fontFamily: componentSettings.articleCard.superTitle.font,
    fontWeight: weights.bold,
    fontSize: fontSizes.s,
    lineHeight: lineHeights.s,
    textTransform: 'uppercase',
    color: tokens.ColorCardTitleTextSuper,
  },
  title: {
    height: 104,
    margin: margins.xs,
    fontFamily: componentSettings.articleCard.title.font,
    fontWeight: weights.bold,
    fontSize: fontSizes.xxl,
    lineHeight: lineHeights.xxl,
    color: tokens.ColorTextAccent,
  },
  sponsoredTitle: {fontFamily: componentSettings.fonts.sponsor, fontWeight: weights.normal},
  body: {flex: 1, marginHorizontal: margins.xs, lineHeight: lineHeights.xl, color: tokens.ColorTextAccent},
  standFirst: {
    flexGrow: 1,
    marginHorizontal: margins.xs,
    fontSize: fontSizes.l,
    lineHeight: lineHeights.l,
    color: tokens.ColorTextAccent,
  },
  author: {
    marginHorizontal: margins.xs,
    fontWeight: weights.bold,
    fontSize: fontSizes.l,
    lineHeight: lineHeights.l,
    textTransform: 'uppercase',
    color: tokens.ColorTextPrimary,
  },
  authorImage: {position: 'absolute', right: 0, bottom: 0, width: 124, height: 124},
}))
