import type {IconFunction} from '#/icons/icon-function'
import {disc, filled, stroked, svg} from '#/icons/markup'

const TAG = 'M10.6 2.25H16.25A1.5 1.5 0 0 1 17.75 3.75V9.4L9.5 17.65A1.5 1.5 0 0 1 7.4 17.65L2.35 12.6A1.5 1.5 0 0 1 2.35 10.5Z'

export const leaflets: IconFunction = ({color}) => svg([20, 20], stroked(color, 1.25, TAG) + disc(color, 13.9, 6.1, 1.1))
export const leafletsActive: IconFunction = ({color}) =>
  svg([20, 20], stroked(color, 1.25, TAG) + filled(color, `${TAG}M13.9 4.7A1.4 1.4 0 1 0 13.9 7.5A1.4 1.4 0 1 0 13.9 4.7Z`))
