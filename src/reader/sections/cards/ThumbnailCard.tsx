import {memo} from 'react'

import {makeStyles} from '#/ui/theme/make-styles'

import {BaseCard} from './BaseCard'
import type {PageCardProps} from './card.types'
import {StoredImage} from './StoredImage'

export const ThumbnailCard = memo(function ThumbnailCard({imgSource, ...card}: PageCardProps & {imgSource?: {uri: string}}) {
  const styles = useStyles()
  const {width, height} = card
  return (
    <BaseCard {...card}>
      {imgSource && <StoredImage uri={imgSource.uri} resizeMode="contain" style={[styles.page, {width, height: height - 1}]} />}
    </BaseCard>
  )
})

const useStyles = makeStyles(({tokens}) => ({page: {maxWidth: '100%', backgroundColor: tokens.ColorThumbBackgroundcolor}}))
