import {createStore} from 'zustand/vanilla'

/** By module: whether its page wants the room of the bottom bar. */
export const tabBarRoom = createStore<Partial<Record<string, boolean>>>(() => ({}))
