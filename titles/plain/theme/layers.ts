import type {DeviceKind} from '#/ui/theme/types'

import {extendedTheme as quilletTheme} from '../../quillet/theme/layers'
import {themes} from './tokens'

export {basicTheme} from '../../quillet/theme/layers'

export const extendedTheme = (device: DeviceKind) => ({...quilletTheme(device), tokens: themes.light})
