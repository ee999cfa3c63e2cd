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
  const hasTwoColumns = isLandscape && !!primary
  const scrollView = useRef<ScrollView>(null)
  useScrollToTop(scrollView)
  const {handleScroll, handleCarouselsLayout} = useKeptScrollPosition(scrollView, isLandscape)

  return (
    <FullHorizontalWrap
      testID="KioskScreen"
      hasPrimarySlot={hasTwoColumns}
      backgroundColor={tokens.ColorKioskBackgroundcolor}
      style={{flex: 1}}
    >
      {hasTwoColumns && (
        <>
          <View style={styles.primaryBeside}>{primary}</View>
          <View style={styles.verticalLine} />
        </>
      )}
      <ScrollView ref={scrollView} style={{flex: 1}} onScroll={handleScroll} scrollEventThrottle={100}>
        <KioskBanners />
        {!isLandscape && primary && (
          <>
            <View style={styles.primaryAbove}>{primary}</View>
            <View style={styles.horizontalLine} />
          </>
        )}
        <View style={{paddingBottom: hasTabNavigator ? 0 : bottom}} onLayout={handleCarouselsLayout}>
          {secondary}
          <PlayerSpacer />
        </View>
      </ScrollView>
    </FullHorizontalWrap>
  )
}

/**
 * Keeps the same carousel visible when a tablet is rotated. Rotation moves the large card from above the carousels to beside
 * them, or back, which changes the height of the content. `isLandscape` changes first. Then the carousels are laid out again.
 */
function useKeptScrollPosition(scrollView: RefObject<ScrollView | null>, isLandscape: boolean) {
  /** The position of the first carousel, and the orientation in which it was measured. */
  const carousels = useRef({top: 0, isLandscape})
  const scrollPosition = useRef({fromContentTop: 0, fromCarouselsTop: 0})
  return {
    handleScroll: ({nativeEvent: {contentOffset}}: NativeSyntheticEvent<NativeScrollEvent>) => {
      // Ignores scroll events that the rotation itself causes before the new layout is known.
      const isWaitingForLayout = carousels.current.isLandscape !== isLandscape
      if (isWaitingForLayout) return
      scrollPosition.current = {fromContentTop: contentOffset.y, fromCarouselsTop: contentOffset.y - carousels.current.top}
    },
    handleCarouselsLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      const wasRotated = carousels.current.isLandscape !== isLandscape
      carousels.current = {top: layout.y, isLandscape}
      const {fromContentTop, fromCarouselsTop} = scrollPosition.current
      const isScrolled = fromContentTop > 0
      if (wasRotated && isScrolled) scrollView.current?.scrollTo({y: Math.max(0, layout.y + fromCarouselsTop), animated: false})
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
