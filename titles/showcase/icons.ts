import {EAppRouteName} from '#/core/navigation/routes'
import type {IconFunction} from '#/icons/icon-function'
import {filled, svg} from '#/icons/markup'

import {ribbon} from '../quillet/drawings/controls'
import * as navigation from '../quillet/drawings/navigation'
import {clientIcons as quilletIcons, route} from '../quillet/icons'

import {leaflets, leafletsActive} from './leaflets-icon'

// These come from the platform: the chevron of the region choice, a download sign that shows on dark covers, and what
// The Quillet draws in dark ink or on light discs, whatever lies around it.
const {
  chevronRight: _chevron,
  toDownload: _download,
  sectionClose: _cross,
  fontSize: _size,
  albShare: _share,
  ...others
} = quilletIcons

const solidRibbon: IconFunction = ({color}) =>
  svg(
    [20, 20],
    filled(color, 'M4.5 1.125H15.5A0.625 0.625 0 0 1 16.125 1.75V18.25L10 14.25L3.875 18.25V1.75A0.625 0.625 0 0 1 4.5 1.125Z'),
  )

export const clientIcons = {
  ...others,
  ...route(EAppRouteName.BOOKMARKS, ribbon, solidRibbon),
  ...route(EAppRouteName.ON_DEVICE_WEBAPP1, navigation.crossword, navigation.crosswordActive),
  ...route(EAppRouteName.FOLVIA, leaflets, leafletsActive, leaflets),
}
