import {textOf, type ViewNode} from '../device/views'
import {isShown} from '../layout/is-shown'
import {describe, isDrawing, isText} from '../layout/lay-out'
import {viewsUnder} from './finger'
import {areaOf, overlap, type Rectangle, rectangleOf} from './rectangle'
import type {Sight} from './sight'

/** Where a view stands. */
interface Place {
  /** What its parents let through. */
  opening: Rectangle
  /** By this it may be brought into view. */
  scroll?: ViewNode
  /** How far that still goes up. */
  hidden: number
}

const PICTURES = /^(RNCWebView|RCTImageView|RNSVGSvgView)/
/** Parts of a point that are lost in rounding. */
const ROUNDING = 1

const isButton = ({props}: ViewNode) => !!props.onResponderRelease && props.accessible === true

const hiddenBelow = ({tag, children}: ViewNode, {boxes}: Sight) => {
  const [view, content] = [tag, children.at(-1)?.tag].map(each => boxes.get(each ?? 0))
  return view && content ? Math.max(0, rectangleOf(content).bottom - rectangleOf(view).bottom) : 0
}

/** Whether a finger finds what it is covered from now, once it was scrolled towards the middle. */
const comesFree = ({left, right, top, bottom}: Rectangle, {scroll, hidden, opening}: Place, sight: Sight) => {
  const up = Math.min(hidden, (top + bottom - opening.top - opening.bottom) / 2)
  return up > 0 && viewsUnder({left, right, top: top - up, bottom: bottom - up}, sight).some(({tag}) => tag === scroll?.tag)
}

/** All visible views of a tree, with the part of each that is seen. */
const look = (
  nodes: ViewNode[],
  sight: Sight,
  place: Place,
): {node: ViewNode; whole: Rectangle; seen: Rectangle; place: Place}[] =>
  nodes.flatMap(node => {
    const box = sight.boxes.get(node.tag)
    const props = {...node.props, ...sight.looks.animated(node.tag)}
    const isHidden = props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants'
    if (!box || !isShown(node, props) || props.opacity === 0 || isHidden) return []
    const whole = rectangleOf(box)
    const seen = overlap(whole, place.opening)
    const isScroll = node.kind.endsWith('ScrollView')
    const inner: Place = {
      opening: isScroll || props.overflow === 'hidden' ? seen : place.opening,
      scroll: isScroll ? node : place.scroll,
      hidden: place.hidden + (isScroll ? hiddenBelow(node, sight) : 0),
    }
    const isWhole = isText(node) || isDrawing(node)
    const children = node.kind === 'RNSScreenStack' ? node.children.slice(-1) : node.children
    return [{node, whole, seen, place}, ...(isWhole ? [] : look(children, sight, inner))]
  })

/** What is laid out so that a reader can't see or press it. */
export const findFaults = (sight: Sight) => {
  const {width, height, insets} = sight.window
  const window = {left: 0, top: 0, right: width, bottom: height}
  return look(sight.views, sight, {opening: window, hidden: 0}).flatMap(({node, whole, seen, place}) => {
    const size = [whole.left, whole.top, whole.right - whole.left, whole.bottom - whole.top].map(Math.round).join(' ')
    const name = `${describe(node)} "${textOf(node).slice(0, 40)}" [${size}]`
    const isSeen = areaOf(seen) > 0
    const isWritten = isText(node) && textOf(node).trim() !== ''
    if ((isWritten || isButton(node) || PICTURES.test(node.kind)) && areaOf(whole) < 1) return [`No size: ${name}`]
    const middle = (whole.top + whole.bottom) / 2
    // A button may begin under a bar, as long as a finger finds the rest of it.
    const [top, bottom] = isButton(node) ? [middle, middle] : [whole.top, whole.bottom]
    const isUnderBar = top < insets.top - ROUNDING || bottom > height - insets.bottom + ROUNDING
    if ((isWritten || isButton(node)) && isSeen && !place.scroll && isUnderBar) return [`Under the system's bars: ${name}`]
    const isLeaving = place.scroll && areaOf(seen) < areaOf(whole) / 2
    if (!isButton(node) || !isSeen || isLeaving || node.props.pointerEvents === 'none') return []
    const under = viewsUnder(seen, sight)
    if (under.some(({tag}) => tag === node.tag) || comesFree(seen, place, sight)) return []
    return [`A finger doesn't reach ${name}, but ${under.slice(0, 3).map(describe).join(' < ')}`]
  })
}
