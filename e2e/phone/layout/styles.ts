import {
  Align,
  BoxSizing,
  Direction,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout'

/** Applies a style value to a layout node. Returns false if React Native doesn't support the value. */
type Rule = (node: Node, value: unknown) => boolean

type Length = number | `${number}%`
const isLength = (value: unknown): value is Length => typeof value === 'number' || /^-?[\d.]+%$/.test(String(value))

const length =
  (set: (node: Node, value: Length | undefined) => void): Rule =>
  (node, value) => {
    if (isLength(value)) set(node, value)
    return isLength(value)
  }
const lengthOrAuto =
  (set: (node: Node, value: Length | 'auto') => void): Rule =>
  (node, value) => {
    const isKnown = value === 'auto' || isLength(value)
    if (isKnown) set(node, value)
    return isKnown
  }
const number =
  (set: (node: Node, value: number) => void): Rule =>
  (node, value) => {
    if (typeof value === 'number') set(node, value)
    return typeof value === 'number'
  }
const word =
  <Value>(set: (node: Node, value: Value) => void, values: Record<string, Value>): Rule =>
  (node, name) => {
    const value = values[String(name)]
    if (value !== undefined) set(node, value)
    return value !== undefined
  }

const edges = {
  Left: Edge.Left,
  Top: Edge.Top,
  Right: Edge.Right,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
}
const writingEdges = {
  Inline: Edge.Horizontal,
  InlineStart: Edge.Start,
  InlineEnd: Edge.End,
  Block: Edge.Vertical,
  BlockStart: Edge.Top,
  BlockEnd: Edge.Bottom,
}
/** Creates a rule for each side, such as `marginLeft` and `marginTop`. */
const onSides = (before: string, after: string, sides: Record<string, Edge>, rule: (edge: Edge) => Rule) =>
  Object.fromEntries(Object.entries(sides).map(([side, edge]) => [`${before}${side}${after}`, rule(edge)]))

const margin = (edge: Edge) => lengthOrAuto((node, value) => node.setMargin(edge, value))
const padding = (edge: Edge) => length((node, value) => node.setPadding(edge, value))
const border = (edge: Edge) => number((node, value) => node.setBorder(edge, value))
const position = (edge: Edge) =>
  lengthOrAuto((node, value) => (value === 'auto' ? node.setPositionAuto(edge) : node.setPosition(edge, value)))

const aligns = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
}
const justifies = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
}
const directions = {
  column: FlexDirection.Column,
  'column-reverse': FlexDirection.ColumnReverse,
  row: FlexDirection.Row,
  'row-reverse': FlexDirection.RowReverse,
}
const wraps = {nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse}
const overflows = {visible: Overflow.Visible, hidden: Overflow.Hidden, scroll: Overflow.Scroll}
const displays = {flex: Display.Flex, none: Display.None, contents: Display.Contents}
const positions = {static: PositionType.Static, relative: PositionType.Relative, absolute: PositionType.Absolute}
const writing = {inherit: Direction.Inherit, ltr: Direction.LTR, rtl: Direction.RTL}
const sizings = {'border-box': BoxSizing.BorderBox, 'content-box': BoxSizing.ContentBox}

const aspectRatio: Rule = (node, value) => {
  const [over = NaN, under = 1] = String(value).split('/').map(Number)
  const ratio = over / under
  if (Number.isFinite(ratio)) node.setAspectRatio(ratio)
  return Number.isFinite(ratio) || value === 'auto'
}

const rules: Record<string, Rule> = {
  width: lengthOrAuto((node, value) => node.setWidth(value)),
  height: lengthOrAuto((node, value) => node.setHeight(value)),
  flexBasis: lengthOrAuto((node, value) => node.setFlexBasis(value)),
  minWidth: length((node, value) => node.setMinWidth(value)),
  minHeight: length((node, value) => node.setMinHeight(value)),
  maxWidth: length((node, value) => node.setMaxWidth(value)),
  maxHeight: length((node, value) => node.setMaxHeight(value)),
  ...{margin: margin(Edge.All), padding: padding(Edge.All), borderWidth: border(Edge.All), inset: position(Edge.All)},
  ...onSides('margin', '', {...edges, ...writingEdges}, margin),
  ...onSides('padding', '', {...edges, ...writingEdges}, padding),
  ...onSides('border', 'Width', edges, border),
  ...onSides('inset', '', writingEdges, position),
  ...{left: position(Edge.Left), top: position(Edge.Top), right: position(Edge.Right), bottom: position(Edge.Bottom)},
  ...{start: position(Edge.Start), end: position(Edge.End)},
  gap: length((node, value) => void node.setGap(Gutter.All, value)),
  rowGap: length((node, value) => void node.setGap(Gutter.Row, value)),
  columnGap: length((node, value) => void node.setGap(Gutter.Column, value)),
  flex: number((node, value) => node.setFlex(value)),
  flexGrow: number((node, value) => node.setFlexGrow(value)),
  flexShrink: number((node, value) => node.setFlexShrink(value)),
  flexDirection: word((node, value) => node.setFlexDirection(value), directions),
  flexWrap: word((node, value) => node.setFlexWrap(value), wraps),
  justifyContent: word((node, value) => node.setJustifyContent(value), justifies),
  alignContent: word((node, value) => node.setAlignContent(value), aligns),
  alignItems: word((node, value) => node.setAlignItems(value), aligns),
  alignSelf: word((node, value) => node.setAlignSelf(value), aligns),
  overflow: word((node, value) => node.setOverflow(value), overflows),
  display: word((node, value) => node.setDisplay(value), displays),
  position: word((node, value) => node.setPositionType(value), positions),
  direction: word((node, value) => node.setDirection(value), writing),
  boxSizing: word((node, value) => node.setBoxSizing(value), sizings),
  aspectRatio,
}

/** Applies a view's style to its layout node. Returns the names of the styles with an unsupported value. */
export const applyStyle = (node: Node, props: Record<string, unknown>) =>
  Object.keys(props).filter(name => props[name] != null && rules[name]?.(node, props[name]) === false)
