/*
 * Draws plain blocks in the given colour, on a canvas of 100 by 100 units, so that a width of 40%
 * equals 40 units.
 */
import type {IconFunction} from '#/icons/icon-function'
import {svg} from '#/icons/markup'

/** Scales the shapes to fit their container, and aligns them with its top left corner. */
const createPlaceholder = (color = '', shapes: string) =>
  svg(['100%', '100%', '0 0 100 100'], shapes, ` preserveAspectRatio="xMinYMin meet" fill="${color}"`)

export const picture: IconFunction = ({color}) => createPlaceholder(color, '<rect width="100%" height="100%"/>')

export const pubDescription: IconFunction = ({color}) =>
  createPlaceholder(color, '<rect y="35" width="40%" height="15" rx="8"/><rect y="65" width="60%" height="15" rx="8"/>')

/**
 * The lowest bar starts at 90 and is 10 high, so it ends exactly at the canvas edge; anything
 * lower would be cut off.
 */
export const basicContentDescription: IconFunction = ({color}) =>
  createPlaceholder(
    color,
    '<rect width="60%" height="15" rx="4"/><rect y="70" width="30%" height="10" rx="4"/><rect y="90" width="20%" height="10" rx="4"/>',
  )
