import {type MeasureFunction, MeasureMode, type Node} from 'yoga-layout'

import type {ViewNode} from '../device/views'
import type {Window} from '../host'

const fixed =
  (width: number, height: number): MeasureFunction =>
  () => ({width, height})
const asWideAsPossible =
  (height: number): MeasureFunction =>
  (width, mode) => ({width: mode === MeasureMode.Undefined ? 100 : width, height})

/** Sizes that the systems' own controls bring along. */
export const measureControl = ({kind, props}: ViewNode): MeasureFunction | undefined => {
  if (kind === 'Switch') return fixed(51, 31)
  if (kind === 'AndroidSwitch') return fixed(47, 27)
  if (kind === 'RNCSlider') return asWideAsPossible(20)
  if (kind.includes('TextInput')) return asWideAsPossible(Number(props.lineHeight ?? Number(props.fontSize ?? 14) * 1.25))
  return undefined
}

export const fillWindow = (node: Node, {width, height}: Window) => {
  node.setWidth(width)
  node.setHeight(height)
}
