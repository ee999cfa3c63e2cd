export {clientIcons} from '../quillet/icons'
