import {createStore} from 'zustand/vanilla'

/** By module: whether its page has hidden the tab bar. */
export const tabBarHiddenByPage = createStore<Partial<Record<string, boolean>>>(() => ({}))
