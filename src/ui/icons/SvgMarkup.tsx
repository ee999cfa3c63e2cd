import {StyleSheet} from 'react-native'
import {parse, SvgAst, type JsxAST} from 'react-native-svg'

import type {SvgMarkupProps} from './SvgMarkup.types'

const parsedIcons = new Map<string, JsxAST | null>()

/** Caches parsed icons, as lists show the same icon dozens of times. */
function parseWithCache(markup: string) {
  const cachedIcon = parsedIcons.get(markup)
  if (cachedIcon !== undefined) return cachedIcon
  // `parse` throws on an empty string.
  const parsedIcon = markup ? parse(markup) : null
  parsedIcons.set(markup, parsedIcon)
  return parsedIcon
}

export function SvgMarkup({markup, style, ...props}: SvgMarkupProps) {
  // `SvgAst` ignores nested style arrays, so it would miss the size and the transform.
  return <SvgAst ast={parseWithCache(markup)} override={{...props, style: StyleSheet.flatten(style)}} />
}
