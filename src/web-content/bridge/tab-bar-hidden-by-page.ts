import {createStore} from 'zustand/vanilla'

/** Whether the page of a module has hidden the tab bar, by module key. */
export const tabBarHiddenByPage = createStore<Partial<Record<string, boolean>>>(() => ({}))
