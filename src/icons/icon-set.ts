import {defaultIcons} from '#/icons/default-icons'
import type {IconSet} from '#/icons/icon-function'
import {clientIcons} from '#title/icons'

/** Every icon by name: the platform's, with those of the title in their place. */
export const icons: IconSet = {...defaultIcons, ...clientIcons}
