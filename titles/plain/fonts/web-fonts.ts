export {webFonts} from '../../quillet/fonts/web-fonts'
