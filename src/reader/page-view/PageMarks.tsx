import {View} from 'react-native'

import {PackagedImage} from '#/ui/PackagedImage'

import {DebugGrid} from './DebugGrid'
import type {PageEnrichment} from './page-view.types'
import type {Box} from './zoom'

/** Share of the page's width: small beside a headline, plain to see on a phone. */
const ICON_SHARE = 0.045

/** What lies over a page and grows with it. */
export function PageMarks({enrichments, box, showGrid}: {enrichments: PageEnrichment[]; box: Box; showGrid: boolean}) {
  const size = box.width * ICON_SHARE
  return (
    <View style={{position: 'absolute', left: box.x, top: box.y, width: box.width, height: box.height}}>
      {enrichments.map((icon, index) => (
        <PackagedImage
          key={index}
          path={icon.symbolPath}
          style={{
            position: 'absolute',
            left: icon.xCoordinatePage * box.width - icon.xCoordinateAlignment * size,
            top: icon.yCoordinatePage * box.height - icon.yCoordinateAlignment * size,
            width: size,
            height: size,
          }}
        />
      ))}
      {showGrid && <DebugGrid />}
    </View>
  )
}
