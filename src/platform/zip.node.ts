import type {LoadUnpacker} from './zip.types'

export {extractArchive} from './unpack'

export const loadUnpacker: LoadUnpacker = async () => undefined
