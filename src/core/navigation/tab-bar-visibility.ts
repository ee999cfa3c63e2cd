import {createStore} from 'zustand/vanilla'

interface TabBarVisibility {
  visible: boolean
  hide: () => void
  show: () => void
}

/** Whether the tab bar is visible. The publisher's web pages can hide and show it. */
export const tabBarVisibility = createStore<TabBarVisibility>(set => ({
  visible: true,
  hide: () => set({visible: false}),
  show: () => set({visible: true}),
}))
