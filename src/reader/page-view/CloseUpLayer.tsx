import {useState} from 'react'
import {PixelRatio, StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'

import {toFileUri} from '#/core/file-system/paths'

import {type CloseUp, planCloseUp} from './close-up'
import type {ReplicaReaderPage} from './page-view.types'
import type {PageViewSettings} from './settings'
import {SharpPicture} from './SharpPicture'
import type {PageMotion} from './use-page-motion'
import {usePdfPicture} from './use-pdf-picture'
import {type Box, type Size, toTransform, UNZOOMED, type Zoom} from './zoom'

type Props = {
  page: ReplicaReaderPage
  box: Box
  view: Size
  zoom: Zoom
  motion: PageMotion['values']
  settings: PageViewSettings
}

/** A sharp image of the visible part of a zoomed page. It covers the blurred page and moves with it. */
export function CloseUpLayer({page, box, view, zoom, motion, settings}: Props) {
  const [current, setCurrent] = useState<CloseUp>()
  const plan = planCloseUp(box, view, zoom, 1 / PixelRatio.get(), current)
  if (plan !== current) setCurrent(plan)

  const drawn = usePdfPicture(
    plan && page.pdfPath ? {uri: toFileUri(page.pdfPath), area: plan.area, ...plan.pixels, closeUp: plan} : undefined,
    -1,
    error => settings.onDrawingError(page.publicationPageId, error),
  )
  const from = drawn?.plan.closeUp.zoom ?? UNZOOMED
  const {scale, x, y} = motion
  const following = useAnimatedStyle(() => {
    const change = scale.get() / from.scale
    return {transform: toTransform(change, x.get() - from.x * change, y.get() - from.y * change, view)}
  })
  if (!drawn) return null
  const {box: place} = drawn.plan.closeUp
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.layer, following]}>
      <SharpPicture image={drawn.picture.image} box={place} />
      {settings.showOutlines && (
        <View style={[styles.outline, {left: place.x, top: place.y, width: place.width, height: place.height}]} />
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: {willChange: 'transform', pointerEvents: 'none'} as object,
  outline: {position: 'absolute', borderWidth: 1, borderColor: 'rgba(255, 120, 0, 0.8)'},
})
