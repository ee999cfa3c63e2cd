import {EAppRouteName} from '#/core/navigation/routes'
import type {IconFunction} from '#/icons/icon-function'
import {filled, svg} from '#/icons/markup'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

import {ribbon} from '../quillet/drawings/controls'
import {clientIcons as quilletIcons} from '../quillet/icons'

// These come from the platform: the chevron of the region choice, and a download sign that shows on dark covers.
const {chevronRight: _chevron, toDownload: _download, ...others} = quilletIcons

const solidRibbon: IconFunction = ({color}) =>
  svg(
    [20, 20],
    filled(color, 'M4.5 1.125H15.5A0.625 0.625 0 0 1 16.125 1.75V18.25L10 14.25L3.875 18.25V1.75A0.625 0.625 0 0 1 4.5 1.125Z'),
  )

const navigationItem = EAppRouteName.BOOKMARKS

export const clientIcons = {
  ...others,
  [getNavigationItemIconName({navigationItem})]: ribbon,
  [getNavigationItemIconName({navigationItem, active: true})]: solidRibbon,
}
