import * as measures from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web'

/** What another screen covers has no size in a browser. A list would shrink to that, and be at its start when it is back. */
function whileInSight<Rest extends unknown[], Size>(measure: (view: Element, ...rest: Rest) => Size) {
  const known = new WeakMap<Element, Size>()
  return (view: Element, ...rest: Rest) => {
    const size = (!view.getClientRects().length && known.get(view)) || measure(view, ...rest)
    known.set(view, size)
    return size
  }
}

Object.assign(measures, {
  measureParentSize: whileInSight(measures.measureParentSize),
  measureFirstChildLayout: whileInSight(measures.measureFirstChildLayout),
  measureItemLayout: whileInSight(measures.measureItemLayout),
})
