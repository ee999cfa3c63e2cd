import {RenderStackManager} from '@shopify/flash-list/dist/recyclerview/RenderStackManager'
import * as measures from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web'

/**
 * While another screen covers a list, browsers measure the list as 0 × 0, which would reset its scroll position. So this returns
 * the last size instead.
 */
function keepSizeWhileHidden<Rest extends unknown[], Size>(measure: (view: Element, ...rest: Rest) => Size) {
  const lastSizes = new WeakMap<Element, Size>()
  return (view: Element, ...rest: Rest) => {
    const isHidden = !view.getClientRects().length
    const size = (isHidden && lastSizes.get(view)) || measure(view, ...rest)
    lastSizes.set(view, size)
    return size
  }
}

Object.assign(measures, {
  measureParentSize: keepSizeWhileHidden(measures.measureParentSize),
  measureFirstChildLayout: keepSizeWhileHidden(measures.measureFirstChildLayout),
  measureItemLayout: keepSizeWhileHidden(measures.measureItemLayout),
})

const {getRenderStack} = RenderStackManager.prototype

/**
 * In browsers, the Tab key and screen readers follow the DOM order, not the positions on the screen. Rows are therefore rendered
 * in order and never recycled: a recycled element would have to be moved in the DOM and would lose the focus.
 */
Object.defineProperties(RenderStackManager.prototype, {
  getRenderStack: {
    value(this: RenderStackManager) {
      return new Map([...getRenderStack.call(this)].sort(([, a], [, b]) => a.index - b.index))
    },
  },
  disableRecycling: {get: () => true, set() {}},
  maxItemsInRecyclePool: {get: () => 0, set() {}},
})
