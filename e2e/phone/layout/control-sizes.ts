import {type MeasureFunction, MeasureMode, type Node} from 'yoga-layout'

import type {ViewNode} from '../device/views'
import type {Window} from '../host'

const fixed =
  (width: number, height: number): MeasureFunction =>
  () => ({width, height})
const asWideAsPossible =
  (height: number): MeasureFunction =>
  (width, mode) => ({width: mode === MeasureMode.Undefined ? 100 : width, height})

/** The intrinsic sizes of native controls. */
export const measureControl = ({kind, props}: ViewNode): MeasureFunction | undefined => {
  if (kind === 'Switch') return fixed(51, 31)
  if (kind === 'AndroidSwitch') return fixed(47, 27)
  if (kind === 'RNCSlider') return asWideAsPossible(20)
  if (kind.includes('TextInput')) return asWideAsPossible(Number(props.lineHeight ?? Number(props.fontSize ?? 14) * 1.25))
  return undefined
}

/** Height of the part of the previous screen that stays visible above an iOS sheet. */
const SHEET_EDGE = 10
const FORM = {width: 540, height: 620}

/** Returns the position of a modal in the window. On iOS, modals can be sheets. */
export const placeModal = ({props}: ViewNode, {width, height, insets, hasSheets}: Window) => {
  if (!hasSheets || !/Sheet$/.test(String(props.presentationStyle))) return {left: 0, top: 0, width, height}
  const isForm = props.presentationStyle === 'formSheet' && width > FORM.width && height > FORM.height
  if (isForm) return {left: (width - FORM.width) / 2, top: (height - FORM.height) / 2, ...FORM}
  const top = insets.top + SHEET_EDGE
  return {left: 0, top, width, height: height - top}
}

export const setSize = (node: Node, {width, height}: {width: number; height: number}) => {
  node.setWidth(width)
  node.setHeight(height)
}
