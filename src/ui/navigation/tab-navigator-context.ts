import {createContext, useContext} from 'react'

/** True below the tab navigator: the bottom bar lies under the screen then. */
export const TabNavigatorContext = createContext(false)

export const useIsInTabNavigator = () => useContext(TabNavigatorContext)
