import type {BottomTabBarProps} from '@react-navigation/bottom-tabs'
import {useEffect} from 'react'
import {LayoutAnimation, View, type ViewStyle} from 'react-native'

import {config} from '#/core/config/config'
import {isMoreStackUsed} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {tabBarVisibility} from '#/core/navigation/tab-bar-visibility'
import {t} from '#/i18n/translate'
import {useIsTabBarVisible} from '#/ui/navigation/use-is-tab-bar-visible'
import {makeStyles} from '#/ui/theme/make-styles'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'
import {useReducedMotion} from '#/ui/use-reduced-motion'

import type {ModuleRouteParams} from './BottomTabNavigator'
import {MenuBarItem} from './MenuBarItem'
import {tabKeys} from './tab-keys'
import {handleModulePress, handleMorePress} from './tab-press'

const testIds: Partial<Record<string, string>> = {
  [EAppRouteName.KIOSK_STACK_NAVIGATOR]: 'BottomMenuBar-Kiosk',
  [EAppRouteName.SETTINGS_STACK_NAVIGATOR]: 'BottomMenuBar-Settings',
  [EAppRouteName.BOOKMARKS_STACK_NAVIGATOR]: 'BottomMenuBar-Bookmarks',
}

const SLIDE_DURATION_MILLIS = 250

/** A CSS transition for the web, where `LayoutAnimation` has no effect. */
const slideTransition = {
  transitionProperty: 'bottom, visibility',
  transitionDuration: `${SLIDE_DURATION_MILLIS}ms`,
  transitionTimingFunction: 'ease-in-out',
} as ViewStyle
/** Without `visibility: hidden`, the bar could still get the keyboard focus while it is hidden. */
const unfocusableStyle = {visibility: 'hidden'} as ViewStyle

const animateNextLayout = () =>
  LayoutAnimation.configureNext(
    LayoutAnimation.create(SLIDE_DURATION_MILLIS, LayoutAnimation.Types.easeInEaseOut, LayoutAnimation.Properties.opacity),
  )

/**
 * Index of the last slot in the tab bar. If there are more modules (main screens) than slots, this slot contains the "More"
 * button.
 */
const lastSlotIndex = config.bottomMenuBar.maxItems - 1

export function BottomMenuBar({state, navigation, insets}: BottomTabBarProps) {
  const {tokens} = useTheme()
  const componentSettings = useComponentSettings()
  const styles = useStyles()
  const isVisible = useIsTabBarVisible()
  const isMotionReduced = useReducedMotion()
  useEffect(() => (isMotionReduced ? undefined : tabBarVisibility.subscribe(animateNextLayout)), [isMotionReduced])
  const showMoreButton = isMoreStackUsed()
  const height = componentSettings.bottomMenuBar.height + insets.bottom + tokens.SizeHeightSafeArea

  const focusedModule = state.routes[state.index]?.params as ModuleRouteParams | undefined
  const isFloating = !isVisible || !!focusedModule?.isOverlay
  const visibleRoutes = showMoreButton ? state.routes.slice(0, lastSlotIndex) : state.routes
  // The "More" route is the only one without parameters. Its button is rendered below.
  const moduleRoutes = visibleRoutes.filter(({params}) => params)

  return (
    <View
      role="tablist"
      {...tabKeys}
      aria-hidden={!isVisible}
      style={[
        styles.bar,
        {height, paddingBottom: insets.bottom, bottom: isVisible ? 0 : -(height + insets.bottom)},
        isFloating && styles.floating,
        !isVisible && unfocusableStyle,
        !isMotionReduced && slideTransition,
      ]}
    >
      <View style={styles.items}>
        {moduleRoutes.map((route, index) => {
          const module = config.modules[index]
          return (
            <MenuBarItem
              key={route.key}
              testID={testIds[route.name] ?? 'BottomMenuButton'}
              icon={module?.screenRoute ?? route.name}
              title={module?.title ?? route.name}
              isActive={state.index === index}
              onPress={() => handleModulePress({state, navigation}, index)}
            />
          )
        })}
        {showMoreButton && (
          <MenuBarItem
            testID="BottomMenuBar-More"
            icon={EAppRouteName.MORE}
            title={t('more.bottomNavBarLabel', {defaultValue: 'More'})}
            isActive={state.index >= lastSlotIndex}
            onPress={() => handleMorePress({state, navigation}, EAppRouteName.MORE)}
          />
        )}
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  bar: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: margins.xxxs,
    backgroundColor: tokens.ColorBottomMenuBarBackgroundcolor,
    borderTopWidth: 0.3,
    borderTopColor: tokens.ColorBorderNavigation,
    boxShadow: '0px -1px 4px rgba(0, 0, 0, 0.1)',
  },
  floating: {position: 'absolute', left: 0, right: 0},
  items: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    maxWidth: componentSettings.bottomMenuBar.iconListMaxWidth,
  },
}))
