/*
 * Builds a standalone HTML page for one advertisement, with text and picture stacked when upright
 * and side by side when wide.
 */
import {drawScene} from '#sandbox/content/scenes/scene'

import {adverts} from './adverts'
import {fonts} from './sheet'

/** Sizes of full-page advertisements, for portrait and landscape orientation. */
export const posterSizes = {upright: {width: 600, height: 900}, wide: {width: 900, height: 600}}

export function poster(name: string, shape: keyof typeof posterSizes) {
  // The name must be a key of adverts; an unknown one fails here, because undefined can't be
  // destructured.
  const {brand, claim, small, scene, ground, ink} = adverts[name]!
  const words = shape === 'upright' ? 'padding:64px 48px 40px' : 'width:46%;padding:56px 40px 40px 48px'
  // Only the first svg tag is changed, so the outer drawing takes the space left by the words.
  const svg = drawScene(scene, name).replace('<svg ', '<svg style="display:block;flex:1;min-width:0;min-height:0" ')
  return `<style>${fonts()}</style><body style="margin:0;height:100vh;display:flex;flex-direction:${shape === 'upright' ? 'column' : 'row'};background:${ground};color:${ink}">
<div style="box-sizing:border-box;display:flex;flex-direction:column;${words}">
<div style="font:700 ${shape === 'upright' ? 60 : 44}px/1.04 Display;text-wrap:balance">${claim}</div>
<div style="margin:24px 0;font:22px/1.4 Text">${small}</div>
<div style="margin-top:auto;font:700 18px/1.3 Sans">${brand}</div>
</div>${svg}</body>`
}
