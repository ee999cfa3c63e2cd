import {createStore} from 'zustand/vanilla'

interface TabBarVisibility {
  visible: boolean
  update: (visible: boolean) => void
  hide: () => void
  show: () => void
}

/** Whether the bottom bar shows; hosted pages hide and show it. */
export const tabBarVisibility = createStore<TabBarVisibility>(set => ({
  visible: true,
  update: visible => set({visible}),
  hide: () => set({visible: false}),
  show: () => set({visible: true}),
}))
