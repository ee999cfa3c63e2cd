export {i18n} from '../quillet/texts'
