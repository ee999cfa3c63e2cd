import {StyleSheet, View} from 'react-native'

import type {PageInView} from '#/reader/printed-pages/printed-pages.types'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

const describePage = ({publicationPageId, x, y, width, height}: PageInView) => {
  const [left, top, wide, high] = [x, y, width, height].map(fraction => fraction.toFixed(2))
  return `${publicationPageId}: (${left}, ${top} w:${wide}, h:${high})`
}

/** Debug information: the visible part of each page. */
export function PercentageInView({percentageInViewData}: {percentageInViewData: PageInView[]}) {
  const styles = useStyles()
  return (
    <View testID="AbsoluteTopLeftContainer" style={styles.strip}>
      <DefaultText text={percentageInViewData.map(describePage).join(' | ') || '???'} />
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  strip: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    padding: margins.s,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tokens.ColorBorderSeparator,
    pointerEvents: 'none',
  },
}))
