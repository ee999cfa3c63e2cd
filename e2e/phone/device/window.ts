import {isIos} from './host'

export const size = isIos ? {width: 393, height: 852} : {width: 412, height: 915}
export const insets = isIos ? {top: 59, bottom: 34, left: 0, right: 0} : {top: 24, bottom: 48, left: 0, right: 0}
export const scale = isIos ? 3 : 2.625
export const frame = {x: 0, y: 0, ...size}
