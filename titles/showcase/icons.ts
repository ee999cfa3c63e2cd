import {clientIcons as quilletIcons} from '../quillet/icons'

// The region choice needs the platform's chevron, which The Quillet draws as a cross.
const {chevronRight: _, ...others} = quilletIcons

export const clientIcons = others
