import {memo} from 'react'

import {makeStyles} from '#/ui/theme/make-styles'

import {BaseCard} from './BaseCard'
import type {PageCardProps} from './card.types'
import {StoredImage} from './StoredImage'

/** Width of the border that `BaseCard` draws above a thumbnail. */
const TOP_BORDER_WIDTH = 1

export const ThumbnailCard = memo(function ThumbnailCard({imgSource, ...card}: PageCardProps & {imgSource?: {uri: string}}) {
  const styles = useStyles()
  const {width, height} = card
  const imageHeight = height - TOP_BORDER_WIDTH
  return (
    <BaseCard {...card}>
      {imgSource && <StoredImage uri={imgSource.uri} resizeMode="contain" style={[styles.page, {width, height: imageHeight}]} />}
    </BaseCard>
  )
})

const useStyles = makeStyles(({tokens}) => ({page: {maxWidth: '100%', backgroundColor: tokens.ColorThumbBackgroundcolor}}))
