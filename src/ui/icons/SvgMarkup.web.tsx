import {unstable_createElement} from 'react-native-web'

import {getSvgElement} from './svg-element'
import type {SvgMarkupProps} from './SvgMarkup.types'

/** Renders a whole icon as one `<svg>` element instead of one React component per shape. */
export function SvgMarkup({markup, style, ...props}: SvgMarkupProps) {
  const {attributes, shapes} = getSvgElement(markup)
  return unstable_createElement('svg', {
    'aria-hidden': props['aria-label'] ? undefined : true,
    ...attributes,
    ...props,
    style: [{flexShrink: 0}, style],
    dangerouslySetInnerHTML: {__html: shapes},
  })
}
