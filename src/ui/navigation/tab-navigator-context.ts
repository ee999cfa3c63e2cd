import {createContext, useContext} from 'react'

/** True inside the tab navigator, where the tab bar is below the screen. */
export const TabNavigatorContext = createContext(false)

export const useIsInTabNavigator = () => useContext(TabNavigatorContext)
