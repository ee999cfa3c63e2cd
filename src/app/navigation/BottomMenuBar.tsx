import type {BottomTabBarProps} from '@react-navigation/bottom-tabs'
import {View} from 'react-native'
import Animated from 'react-native-reanimated'

import {config} from '#/core/config/config'
import {isMoreStackUsed} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/vocabularies'
import {t} from '#/i18n/translate'
import {useIsTabBarVisible} from '#/ui/navigation/use-global-navigation'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

import type {ModuleRouteParams} from './BottomTabNavigator'
import {MenuBarItem} from './MenuBarItem'
import {pressModule, pressMore} from './tab-press'

const testIds: Partial<Record<string, string>> = {
  [EAppRouteName.KIOSK_STACK_NAVIGATOR]: 'BottomMenuBar-Kiosk',
  [EAppRouteName.SETTINGS_STACK_NAVIGATOR]: 'BottomMenuBar-Settings',
  [EAppRouteName.BOOKMARKS_STACK_NAVIGATOR]: 'BottomMenuBar-Bookmarks',
}

/** The bar's last place stands for all modules from there on when they don't fit. */
const lastPlace = config.bottomMenuBar.maxItems - 1

export function BottomMenuBar({state, navigation, insets}: BottomTabBarProps) {
  const {x, tokens} = useTheme()
  const styles = useStyles()
  const isVisible = useIsTabBarVisible()
  const showMoreButton = isMoreStackUsed()
  const height = x.bottomMenuBar.height + insets.bottom + tokens.SizeHeightSafeArea

  const focused = state.routes[state.index]?.params as ModuleRouteParams | undefined
  const isAbove = !isVisible || !!focused?.isOverlay
  const places = (showMoreButton ? state.routes.slice(0, lastPlace) : state.routes).filter(({params}) => params)

  return (
    <Animated.View
      role="tablist"
      aria-hidden={!isVisible}
      style={[
        styles.bar,
        {height, paddingBottom: insets.bottom, bottom: isVisible ? 0 : -(height + insets.bottom)},
        isAbove && styles.above,
        {transitionProperty: ['bottom', 'opacity'], transitionDuration: 250, transitionTimingFunction: 'ease-in-out'},
      ]}
    >
      <View style={styles.items}>
        {places.map((route, position) => {
          const module = config.modules[position]
          return (
            <MenuBarItem
              key={route.key}
              testID={testIds[route.name] ?? 'BottomMenuButton'}
              icon={module?.screenRoute ?? route.name}
              title={module?.title ?? route.name}
              isActive={state.index === position}
              onPress={() => pressModule({state, navigation}, position)}
            />
          )
        })}
        {showMoreButton && (
          <MenuBarItem
            testID="BottomMenuBar-More"
            icon={EAppRouteName.MORE}
            title={t('more.bottomNavBarLabel') || 'More'}
            isActive={state.index >= lastPlace}
            onPress={() => pressMore({state, navigation}, EAppRouteName.MORE)}
          />
        )}
      </View>
    </Animated.View>
  )
}

const useStyles = makeStyles(({tokens, margins, x}) => ({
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
  above: {position: 'absolute', left: 0, right: 0},
  items: {flex: 1, flexDirection: 'row', justifyContent: 'space-between', maxWidth: x.bottomMenuBar.iconListMaxWidth},
}))
