import {textOf, type ViewNode} from '../device/views'
import {isShown} from '../layout/is-shown'
import {describe, isDrawing, isText} from '../layout/lay-out'
import {viewsUnder} from './hit-testing'
import {areaOf, overlap, type Rectangle, rectangleOf} from './rectangle'
import type {ScreenSnapshot} from './screen-snapshot'

/** Properties that a view inherits from its parents. */
interface Place {
  /** The visible area, clipped by the parents. */
  opening: Rectangle
  /** The closest scroll view that contains the view. */
  scroll?: ViewNode
  /** Height of the content that can still be scrolled into view from below. */
  hidden: number
}

interface Seen {
  node: ViewNode
  whole: Rectangle
  seen: Rectangle
  place: Place
}

const PICTURES = /^(RNCWebView|RCTImageView|RNSVGSvgView)/
/** Tolerance for rounding errors, in points. */
const ROUNDING = 1

const isButton = ({props}: ViewNode) => !!props.onResponderRelease && props.accessible === true

const hiddenBelow = ({tag, children}: ViewNode, {boxes}: ScreenSnapshot) => {
  const [view, content] = [tag, children.at(-1)?.tag].map(each => boxes.get(each ?? 0))
  return view && content ? Math.max(0, rectangleOf(content).bottom - rectangleOf(view).bottom) : 0
}

/**
 * Returns the views that a touch would reach instead of the button. If the button is in the lower half of a list, it is first
 * scrolled towards the middle.
 */
const findCover = ({node, whole, seen, place: {opening, scroll, hidden}}: Seen, snapshot: ScreenSnapshot) => {
  const meet = (part: Rectangle, meant?: ViewNode) => {
    if (areaOf(part) === 0 || (scroll && areaOf(part) < areaOf(whole) / 2)) return []
    const under = viewsUnder(part, snapshot)
    return under.some(({tag}) => tag === meant?.tag) ? [] : under
  }
  const {left, right, top, bottom} = whole
  const up = Math.min(hidden, (top + bottom - opening.top - opening.bottom) / 2)
  const cover = meet(seen, node)
  if (up <= 0 || cover.some(({tag}) => tag === scroll?.tag)) return cover
  return meet(overlap({left, right, top: top - up, bottom: bottom - up}, opening), scroll)
}

/** Returns all visible views of a tree, each with its visible part. */
const look = (nodes: ViewNode[], snapshot: ScreenSnapshot, place: Place): Seen[] =>
  nodes.flatMap(node => {
    const box = snapshot.boxes.get(node.tag)
    const props = {...node.props, ...snapshot.viewChanges.animated(node.tag)}
    const isHidden = props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants'
    if (!box || !isShown(node, props) || props.opacity === 0 || isHidden) return []
    const whole = rectangleOf(box)
    const seen = overlap(whole, place.opening)
    const isScroll = node.kind.endsWith('ScrollView')
    const inner: Place = {
      opening: isScroll || props.overflow === 'hidden' ? seen : place.opening,
      scroll: isScroll ? node : place.scroll,
      hidden: place.hidden + (isScroll ? hiddenBelow(node, snapshot) : 0),
    }
    const isWhole = isText(node) || isDrawing(node)
    const children = node.kind === 'RNSScreenStack' ? node.children.slice(-1) : node.children
    return [{node, whole, seen, place}, ...(isWhole ? [] : look(children, snapshot, inner))]
  })

/** Reports views that the user can't see or press. */
export const findFaults = (snapshot: ScreenSnapshot) => {
  const {width, height, insets} = snapshot.window
  const window = {left: 0, top: 0, right: width, bottom: height}
  return look(snapshot.views, snapshot, {opening: window, hidden: 0}).flatMap(({node, whole, seen, place}) => {
    const size = [whole.left, whole.top, whole.right - whole.left, whole.bottom - whole.top].map(Math.round).join(' ')
    const name = `${describe(node)} "${textOf(node).slice(0, 40)}" [${size}]`
    const isSeen = areaOf(seen) > 0
    const isWritten = isText(node) && textOf(node).trim() !== ''
    if ((isWritten || isButton(node) || PICTURES.test(node.kind)) && areaOf(whole) < 1) return [`No size: ${name}`]
    const middle = (whole.top + whole.bottom) / 2
    // A button may extend under a system bar if its centre can be touched.
    const [top, bottom] = isButton(node) ? [middle, middle] : [whole.top, whole.bottom]
    const isUnderBar = top < insets.top - ROUNDING || bottom > height - insets.bottom + ROUNDING
    if ((isWritten || isButton(node)) && isSeen && !place.scroll && isUnderBar) return [`Under the system's bars: ${name}`]
    const cover = isButton(node) && node.props.pointerEvents !== 'none' ? findCover({node, whole, seen, place}, snapshot) : []
    return cover.length ? [`Covered: ${name} by ${cover.slice(0, 3).map(describe).join(' < ')}`] : []
  })
}
