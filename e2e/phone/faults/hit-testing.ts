import type {ViewNode} from '../device/views'
import {isShown} from '../layout/is-shown'
import {isDrawing, isText} from '../layout/lay-out'
import {areaOf, isWithin, overlap, type Rectangle, rectangleOf} from './rectangle'
import type {ScreenSnapshot} from './screen-snapshot'

const isClipping = ({kind, props}: ViewNode) =>
  ['hidden', 'scroll'].includes(String(props.overflow)) || kind.endsWith('ScrollView')

/** Sorts views by drawing order, the topmost first. */
const fromTheFront = (nodes: ViewNode[]) =>
  nodes
    .map((node, order) => ({node, order, level: Number(node.props.zIndex ?? 0)}))
    .sort((one, other) => other.level - one.level || other.order - one.order)
    .map(({node}) => node)

/** Returns the view at a point and its parents, innermost first. Follows the hit testing of Android and iOS. */
const viewsAt = (point: {x: number; y: number}, nodes: ViewNode[], snapshot: ScreenSnapshot): ViewNode[] => {
  for (const node of fromTheFront(nodes)) {
    const box = snapshot.boxes.get(node.tag)
    const props = {...node.props, ...snapshot.viewChanges.animated(node.tag)}
    if (!box || !isShown(node, props) || props.pointerEvents === 'none') continue
    const isHere = isWithin(point, rectangleOf(box))
    if (!isHere && isClipping(node)) continue
    const isWhole = props.pointerEvents === 'box-only' || isText(node) || isDrawing(node)
    const within = isWhole ? [] : viewsAt(point, node.children, snapshot)
    if (within.length) return [...within, node]
    if (isHere && props.pointerEvents !== 'box-none') return [node]
  }
  return []
}

/** Returns the views that a touch in the centre of this rectangle reaches. */
export const viewsUnder = ({left, top, right, bottom}: Rectangle, snapshot: ScreenSnapshot) =>
  viewsAt({x: (left + right) / 2, y: (top + bottom) / 2}, snapshot.views, snapshot)

/**
 * Returns whether the user can press a view. Views outside the window count as pressable, because they can be scrolled into view.
 */
export const canTouch = ({tag}: ViewNode, snapshot: ScreenSnapshot) => {
  const {width, height} = snapshot.window
  const box = snapshot.boxes.get(tag)
  const seen = box && overlap(rectangleOf(box), {left: 0, top: 0, right: width, bottom: height})
  return !seen || areaOf(seen) === 0 || viewsUnder(seen, snapshot).some(each => each.tag === tag)
}
