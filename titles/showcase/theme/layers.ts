export {basicTheme, extendedTheme} from '../../quillet/theme/layers'
