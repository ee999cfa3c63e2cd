export {type DesignTokens, themes} from '../../quillet/theme/tokens'
