import {StyleSheet} from 'react-native'
import {parse, SvgAst, type JsxAST} from 'react-native-svg'

import type {SvgMarkupProps} from './SvgMarkup.types'

const drawings = new Map<string, JsxAST | null>()

/** Caches parsed icons, as lists show the same icon dozens of times. */
function parseOnce(markup: string) {
  const known = drawings.get(markup)
  if (known !== undefined) return known
  // `parse` throws on an empty string.
  const drawing = markup ? parse(markup) : null
  drawings.set(markup, drawing)
  return drawing
}

export function SvgMarkup({markup, style, ...props}: SvgMarkupProps) {
  // `SvgAst` ignores nested style arrays, so it would miss the size and the transform.
  return <SvgAst ast={parseOnce(markup)} override={{...props, style: StyleSheet.flatten(style)}} />
}
