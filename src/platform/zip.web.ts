export {extractArchive} from './unpack'
