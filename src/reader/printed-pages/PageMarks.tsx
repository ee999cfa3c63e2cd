import {View} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated'

import type {PageEnrichment} from '#/catalogue/formats/enrichment.types'
import {PackagedImage} from '#/ui/PackagedImage'

import {DebugGrid} from './DebugGrid'
import type {Box} from './zoom'

/** Size of an icon as a fraction of the page width: small beside a headline, but visible on a phone. */
const ICON_SHARE = 0.045

type Props = {enrichments: PageEnrichment[]; box: Box; scale: SharedValue<number>; showGrid: boolean}

/** Icons and the debug grid over a page. When the page is zoomed, icons grow less than the text, so that they never hide it. */
export function PageMarks({enrichments, box, scale, showGrid}: Props) {
  const iconSize = box.width * ICON_SHARE
  // The container enlarges the icons by `scale`. This partly reverses it: at a scale of 4, icons are 1.5 times as large.
  const iconScaleStyle = useAnimatedStyle(() => ({transform: [{scale: Math.max(scale.get(), 1) ** -0.7}]}))
  return (
    <View style={{position: 'absolute', left: box.x, top: box.y, width: box.width, height: box.height}}>
      {enrichments.map((icon, index) => (
        <Animated.View
          key={index}
          style={[
            {
              position: 'absolute',
              left: icon.xCoordinatePage * box.width - icon.xCoordinateAlignment * iconSize,
              top: icon.yCoordinatePage * box.height - icon.yCoordinateAlignment * iconSize,
              transformOrigin: `${icon.xCoordinateAlignment * 100}% ${icon.yCoordinateAlignment * 100}%`,
            },
            iconScaleStyle,
          ]}
        >
          <PackagedImage path={icon.symbolPath} style={{width: iconSize, height: iconSize}} />
        </Animated.View>
      ))}
      {showGrid && <DebugGrid />}
    </View>
  )
}
