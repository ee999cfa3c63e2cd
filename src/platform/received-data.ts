import {createEmitter} from './subscription'

/** Emitted whenever any transfer receives data from the network. */
export const receivedData = createEmitter<void>()
