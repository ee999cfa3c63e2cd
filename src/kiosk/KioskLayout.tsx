import {useScrollToTop} from '@react-navigation/native'
import {type ReactNode, type RefObject, useRef} from 'react'
import {type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EOrientation} from '#/core/device/screen-orientation'
import {hasTabNavigator} from '#/core/navigation/modules'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {FullHorizontalWrap} from '#/ui/layout/wraps'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import {useOrientation} from '#/ui/use-orientation'

import {KioskBanners} from './banners/KioskBanners'

interface Props {
  primary?: ReactNode
  secondary: ReactNode
}

/** One column in portrait. In landscape, the large card is beside the scrolling carousels. */
export function KioskLayout({primary, secondary}: Props) {
  const styles = useStyles()
  const tokens = useTokens()
  const {bottom} = useSafeAreaInsets()
  const isLandscape = useOrientation() === EOrientation.LANDSCAPE
  const isBeside = isLandscape && !!primary
  const scrollView = useRef<ScrollView>(null)
  useScrollToTop(scrollView)
  const {follow, keepPlace} = useKeptScrollPosition(scrollView, isLandscape)

  return (
    <FullHorizontalWrap
      testID="KioskScreen"
      hasPrimarySlot={isBeside}
      backgroundColor={tokens.ColorKioskBackgroundcolor}
      style={{flex: 1}}
    >
      {isBeside && (
        <>
          <View style={styles.primaryBeside}>{primary}</View>
          <View style={styles.verticalLine} />
        </>
      )}
      <ScrollView ref={scrollView} style={{flex: 1}} onScroll={follow} scrollEventThrottle={100}>
        <KioskBanners />
        {!isLandscape && primary && (
          <>
            <View style={styles.primaryAbove}>{primary}</View>
            <View style={styles.horizontalLine} />
          </>
        )}
        <View style={{paddingBottom: hasTabNavigator ? 0 : bottom}} onLayout={keepPlace}>
          {secondary}
          <PlayerSpacer />
        </View>
      </ScrollView>
    </FullHorizontalWrap>
  )
}

/**
 * Keeps the same carousel visible when a tablet is rotated. Rotation moves the large card from above the carousels to beside
 * them, or back, which changes the height of the content.
 */
function useKeptScrollPosition(scrollView: RefObject<ScrollView | null>, isLandscape: boolean) {
  const rows = useRef({start: 0, isLandscape})
  /**
   * The last scroll position, measured from the top of the content (`offset`) and from the top of the first carousel (`inRows`).
   */
  const place = useRef({offset: 0, inRows: 0})
  return {
    follow: ({nativeEvent: {contentOffset}}: NativeSyntheticEvent<NativeScrollEvent>) => {
      // A rotation also causes scroll events, because the height of the content changes. They are ignored until the position of
      // the carousels has been measured again.
      if (rows.current.isLandscape !== isLandscape) return
      place.current = {offset: contentOffset.y, inRows: contentOffset.y - rows.current.start}
    },
    keepPlace: ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      const isTurned = rows.current.isLandscape !== isLandscape
      rows.current = {start: layout.y, isLandscape}
      const {offset, inRows} = place.current
      if (isTurned && offset > 0) scrollView.current?.scrollTo({y: Math.max(0, layout.y + inRows), animated: false})
    },
  }
}

const useStyles = makeStyles(({tokens, margins}) => ({
  primaryAbove: {flexDirection: 'row', justifyContent: 'center', padding: margins.m},
  horizontalLine: {
    height: 1,
    marginTop: margins.s,
    marginHorizontal: margins.m,
    backgroundColor: tokens.ColorBorderSeparator,
  },
  primaryBeside: {paddingVertical: margins.xl, paddingHorizontal: margins.m},
  verticalLine: {
    width: 1,
    marginBottom: margins.xl,
    marginLeft: margins.s,
    backgroundColor: tokens.ColorBorderSeparator,
  },
}))
