import {defaultIcons} from '#/icons/default-icons'
import type {IconSet} from '#/icons/icon-function'
import {clientIcons} from '#title/icons'

/** All icons by name. The newspaper's own icons replace the default ones. */
export const icons: IconSet = {...defaultIcons, ...clientIcons}
