import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useTheme} from '#/ui/theme/theme-context'

/** What the bottom menu bar takes from the screen. */
export const useBottomMenuBarHeight = () => useTheme().x.bottomMenuBar.height + useSafeAreaInsets().bottom
