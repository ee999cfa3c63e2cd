export {images} from '../quillet/images'
