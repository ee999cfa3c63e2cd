import {host} from './host'

const {width, height} = host.window
export const {insets, scale, fontScale} = host.window
export const size = {width, height}
export const frame = {x: 0, y: 0, ...size}
export const isTablet = Math.min(width, height) >= 600
