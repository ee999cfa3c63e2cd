import {defaultIcons} from '#/icons/default-icons'
import type {IconSet} from '#/icons/icon-function'
import {clientIcons} from '#title/icons'

/** Maps names to icons. The newspaper's own icons replace the default ones. */
export const icons: IconSet = {...defaultIcons, ...clientIcons}
