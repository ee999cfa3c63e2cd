/**
 * How to style a component:
 *
 *   const useStyles = makeStyles(({tokens, margins, fontSizes}) => ({
 *     row: {padding: margins.m, backgroundColor: tokens.ColorBackgroundLayer1},
 *     title: {fontSize: fontSizes.l, color: tokens.ColorTextHeading},
 *   }))
 *
 *   function Row({title}: {title: string}) {
 *     const styles = useStyles()
 *     return <View style={styles.row}><DefaultText style={styles.title} text={title} /></View>
 *   }
 *
 * `makeStyles` (`#/ui/theme/make-styles`) computes the styles once per theme, not at each render. For single values there are
 * `useTheme()`, `useTokens()` and `useComponentSettings()`. Styles that depend on props are added in an array:
 * `style={[styles.row, {height}]}`.
 *
 * This module exports the static theme, for code outside of components. Its tokens are always the light ones.
 */
import {isAndroid, isTablet} from '#/core/device/device-info'

import {createTheme} from './create-theme'

const theme = createTheme({isTablet: isTablet(), isAndroid: isAndroid()})

export default theme
