import {createMemoryStore} from './memory-store'

export const keyValueStore = createMemoryStore()
