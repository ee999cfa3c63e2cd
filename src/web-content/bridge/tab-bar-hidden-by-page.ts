import {createStore} from 'zustand/vanilla'

/** Whether a web page has hidden the tab bar, by the key of the module (tab) that displays the page. */
export const tabBarHiddenByPage = createStore<Partial<Record<string, boolean>>>(() => ({}))
