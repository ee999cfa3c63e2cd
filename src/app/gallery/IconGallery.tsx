import {View} from 'react-native'

import {icons} from '#/icons/icon-set'
import {SvgMarkup} from '#/ui/icons/SvgMarkup'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {GallerySection} from './GallerySection'

/** All icons with their names. Icons that fill their container get a box of fixed size. */
export function IconGallery() {
  const {ColorIconFillDefault: color, ColorIconFillLight: accentColor} = useTokens()
  const styles = useStyles()
  const drawings = Object.entries(icons)
  return (
    <GallerySection title={`Icons (${drawings.length})`}>
      <View style={styles.grid}>
        {drawings.map(([name, createMarkup]) => (
          <View key={name} testID="Gallery-Icon" style={styles.cell}>
            <View style={styles.drawing}>
              <SvgMarkup markup={createMarkup({color, accentColor})} />
            </View>
            <DefaultText text={name.replace(/(?=[A-Z])/g, '\u200b')} style={styles.name} />
          </View>
        ))}
      </View>
    </GallerySection>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: margins.xs},
  cell: {width: 106, padding: margins.xs, gap: margins.xs, alignItems: 'center', backgroundColor: tokens.ColorBackgroundLayer1},
  drawing: {width: 90, height: 88, alignItems: 'center', justifyContent: 'center'},
  name: {fontSize: fontSizes.xxs, lineHeight: 12, textAlign: 'center', color: tokens.ColorTextSubdued},
}))
