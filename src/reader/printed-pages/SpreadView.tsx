import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import Animated, {useAnimatedStyle, useDerivedValue} from 'react-native-reanimated'

import {InterstitialFrame} from './InterstitialFrame'
import {CloseUpLayer} from './CloseUpLayer'
import {PageMarks} from './PageMarks'
import type {ReplicaReaderPage} from './printed-pages.types'
import {PrintedPage} from './PrintedPage'
import type {PageViewSettings} from './settings'
import type {PageMotion} from './use-page-motion'
import {type Box, type Size, toTransform, type Zoom} from './zoom'

type Props = {
  index: number
  pages: {page: ReplicaReaderPage; box: Box}[]
  interstitial?: ReactNode
  view: Size
  /** Number of spreads between this spread and the spread on screen. */
  distance: number
  /**
   * The zoom after the last gesture or animation has ended. Undefined if the spread isn't on screen. During gestures, `motion`
   * has the current zoom.
   */
  zoom?: Zoom
  motion: PageMotion['values']
  settings: PageViewSettings
}

/** One or two pages, or an interstitial. Sharp images of the zoomed part cover the pages, and icons are on top. */
export function SpreadView({index, pages, interstitial, view, distance, zoom, motion, settings}: Props) {
  const {spreadPosition, zoomedSpread, scale, x, y} = motion
  const turnStyle = useAnimatedStyle(() => ({transform: [{translateX: (index - spreadPosition.get()) * view.width}]}))
  const zoomStyle = useAnimatedStyle(() => ({
    transform: zoomedSpread.get() === index ? toTransform(scale.get(), x.get(), y.get(), view) : toTransform(1, 0, 0, view),
  }))
  const spreadScale = useDerivedValue(() => (zoomedSpread.get() === index ? scale.get() : 1))
  const isOnScreen = distance === 0
  const hasMarks = settings.showGrid || pages.some(({page}) => page.enrichmentCoordinates.length > 0)
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.moving, turnStyle]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.moving, zoomStyle]}>
        {pages.map(({page, box}) => (
          <PrintedPage key={page.publicationPageId} page={page} box={box} distance={distance} settings={settings} />
        ))}
        {interstitial && <InterstitialFrame isShown={isOnScreen}>{interstitial}</InterstitialFrame>}
      </Animated.View>
      {/* Drawn after each gesture: only then does `zoom` change. */}
      {zoom &&
        pages.map(({page, box}) => (
          <CloseUpLayer
            key={page.publicationPageId}
            page={page}
            box={box}
            view={view}
            settledZoom={zoom}
            motion={motion}
            settings={settings}
          />
        ))}
      {hasMarks && (
        <Animated.View style={[StyleSheet.absoluteFill, styles.marks, zoomStyle]}>
          {pages.map(({page, box}) => (
            <PageMarks
              key={page.publicationPageId}
              enrichments={page.enrichmentCoordinates}
              box={box}
              scale={spreadScale}
              showGrid={settings.showGrid}
            />
          ))}
        </Animated.View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  moving: {willChange: 'transform'} as object,
  marks: {willChange: 'transform', pointerEvents: 'none'} as object,
})
