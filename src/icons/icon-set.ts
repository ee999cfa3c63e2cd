import {defaultIcons} from '#/icons/default-icons'
import type {IconSet} from '#/icons/icon-function'
import {clientIcons} from '#title/icons'

/** All icons by name. Icons of the title replace the default ones. */
export const icons: IconSet = {...defaultIcons, ...clientIcons}
