import type {WebStorage} from './web-storage.types'

export const webStorage: WebStorage | undefined = undefined
