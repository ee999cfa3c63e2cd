import {EAppRouteName} from '#/core/navigation/routes'
import type {IconFunction} from '#/icons/icon-function'
import {filled, svg} from '#/icons/markup'

import {ribbon} from '../quillet/drawings/controls'
import * as navigation from '../quillet/drawings/navigation'
import {clientIcons as quilletIcons, route} from '../quillet/icons'
import {leaflets, leafletsActive} from './leaflets-icon'

/** The Quillet's versions of these icons only work on light backgrounds. The showcase app uses the default icons instead. */
const onlyForLight = [
  ...['albShare', 'archive', 'archiveEdit', 'chevronRight', 'fontSize', 'sectionClose', 'toDownload'],
  ...['selected', 'notSelected'],
]
const others = Object.fromEntries(Object.entries(quilletIcons).filter(([name]) => !onlyForLight.includes(name)))

const solidRibbon: IconFunction = ({color}) =>
  svg(
    [20, 20],
    filled(color, 'M4.5 1.125H15.5A0.625 0.625 0 0 1 16.125 1.75V18.25L10 14.25L3.875 18.25V1.75A0.625 0.625 0 0 1 4.5 1.125Z'),
  )

export const clientIcons = {
  ...others,
  ...route(EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST, navigation.diamonds, navigation.diamondsActive, navigation.diamonds),
  ...route(EAppRouteName.BOOKMARKS, ribbon, solidRibbon),
  ...route(EAppRouteName.ON_DEVICE_WEBAPP1, navigation.crossword, navigation.crosswordActive),
  ...route(EAppRouteName.FOLVIA, leaflets, leafletsActive, leaflets),
}
