import {View} from 'react-native'

import {SliderTitleText} from '#/kiosk/sliders/SliderTitle'
import {makeStyles} from '#/ui/theme/make-styles'

import type {Segment} from './archive-segments'

export function SegmentTitle({segment: {title, tab}}: {segment: Segment}) {
  const styles = useStyles()
  const titleConfig = tab.segmentation?.titleConfig
  if (!title || titleConfig?.hideTitle) return null
  return (
    <View style={styles.title}>
      <SliderTitleText text={title} titleConfig={titleConfig} />
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  title: {margin: margins.s, paddingHorizontal: tokens.SizeArchiveGridPadding},
}))
