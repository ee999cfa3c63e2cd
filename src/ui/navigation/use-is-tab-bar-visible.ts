import {useStore} from 'zustand'

import {tabBarVisibility} from '#/core/navigation/tab-bar-visibility'

export const useIsTabBarVisible = () => useStore(tabBarVisibility, ({visible}) => visible)
