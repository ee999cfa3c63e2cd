import {createStore} from 'zustand/vanilla'

/** By module: whether its page has hidden the tab bar. */
export const tabBarRoom = createStore<Partial<Record<string, boolean>>>(() => ({}))
