import {createEmitter} from './subscription'

/** Tells that something has come from the network, whichever transfer had asked for it. */
export const arrivals = createEmitter<void>()
