import {useStore} from 'zustand'

import {globalNavigationStore} from '#/core/navigation/tab-bar-visibility'

export const useIsTabBarVisible = () => useStore(globalNavigationStore, ({visible}) => visible)
