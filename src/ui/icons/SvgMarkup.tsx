import {StyleSheet} from 'react-native'
import {parse, SvgAst, type JsxAST} from 'react-native-svg'

import type {SvgMarkupProps} from './SvgMarkup.types'

const drawings = new Map<string, JsxAST | null>()

/** Lists draw the same icon dozens of times: each markup is parsed once. */
function parseOnce(markup: string) {
  const known = drawings.get(markup)
  if (known !== undefined) return known
  // The library fails on a text without an element.
  const drawing = markup ? parse(markup) : null
  drawings.set(markup, drawing)
  return drawing
}

export function SvgMarkup({markup, style, ...props}: SvgMarkupProps) {
  // In lists within lists the library finds no size and no turn.
  return <SvgAst ast={parseOnce(markup)} override={{...props, style: StyleSheet.flatten(style)}} />
}
